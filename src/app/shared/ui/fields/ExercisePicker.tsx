/*
 * Puts a searchable list of exercises into a full-screen modal, with optional tabs above it. What
 * belongs to the list itself goes through to `PickList` untouched. Exercises with a video also get
 * a play button, which puts the video's address into the store.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { FullScreenModal } from '@/shared/feedback/FullScreenModal';
import { setEmbeddedUrl } from '@/shared/state/actions';
import type { Exercise } from '@/shared/types';
import { IconButton } from '@/shared/ui/IconButton';
import { type Choices, PickList } from '@/shared/ui/lists/PickList';
import { useAppDispatch } from '@/store/hooks';

/**
 * `isOpen` is the parent's: choosing an exercise only calls `onChoose`, so the parent must also
 * close the modal if it should go.
 */
type Props = Choices<Exercise> & {
  isOpen: boolean;
  onClose: () => void;
  tabs?: ReactNode;
  chosenId: number | undefined;
  onChoose: (exercise: Exercise) => void;
};

/** A list over the whole screen, to choose one exercise. */
export function ExercisePicker({ isOpen, onClose, tabs, chosenId, onChoose, ...exercises }: Props) {
  const dispatch = useAppDispatch();
  // The play button is apart from choosing: its press dispatches the address and leaves `chosenId`
  // alone. Without a `videoUrl` nothing is drawn.
  const renderEnd = ({ name, videoUrl }: Exercise) =>
    videoUrl ? (
      <IconButton
        glyph="play"
        label={`Play video of ${name}`}
        onPress={() => dispatch(setEmbeddedUrl(videoUrl))}
        size={18}
        style={styles.play}
      />
    ) : null;
  return (
    <FullScreenModal isOpen={isOpen} onClose={onClose} title="Select an Exercise">
      {tabs}
      <PickList
        {...exercises}
        chosenId={chosenId}
        onPick={onChoose}
        placeholder="Search Exercise"
        renderEnd={renderEnd}
      />
    </FullScreenModal>
  );
}

const styles = StyleSheet.create({ play: { height: 64, width: 56 } });
