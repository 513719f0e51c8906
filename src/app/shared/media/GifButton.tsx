/*
 * Puts a small "GIF" label on a button that opens a full-screen search, and passes the address of
 * the chosen GIF to the caller. The search is split from the rest of the code and fetched when it
 * is first drawn; until it has arrived, the modal's content stays empty.
 */
import { lazy, Suspense, useState } from 'react';

import { FullScreenModal } from '@/shared/feedback/FullScreenModal';
import { fetchCode } from '@/shared/fetchCode';
import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';

const GifPicker = lazy(() => fetchCode(() => import('./GifPicker')));

/** Opens the search for GIFs. */
export function GifButton({ onPick }: { onPick: (url: string) => void }) {
  const styles = useStyles();
  const [isOpen, setOpen] = useState(false);
  // Stands between the picker and the caller's `onPick`, so that a choice also closes the modal.
  // The picker itself doesn't know that it is in one.
  const pick = (url: string) => {
    setOpen(false);
    onPick(url);
  };
  return (
    <>
      <Pressable aria-label="Add a GIF" onPress={() => setOpen(true)} style={styles.button}>
        <Text size="caption" fontWeight="800" style={styles.frame}>
          GIF
        </Text>
      </Pressable>
      <FullScreenModal isOpen={isOpen} onClose={() => setOpen(false)} title="Choose a GIF">
        <Suspense>
          <GifPicker onPick={pick} />
        </Suspense>
      </FullScreenModal>
    </>
  );
}

const useStyles = themed(({ colors }) => ({
  button: { alignItems: 'center' },
  frame: {
    borderColor: colors.text,
    borderRadius: radius.badge,
    borderWidth: 2,
    paddingHorizontal: 4,
    paddingVertical: 1,
  },
}));
