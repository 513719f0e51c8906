import { type ParamListBase, useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useEffect, useEffectEvent, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { loadChosenDay, setDataEntryInputRefsCurrentIndex, setIsEditingInput } from '@/modules/workouts';
import { onAppLeave } from '@/platform/appLeave';
import { useIsInFront } from '@/shared/navigation/useIsInFront';
import { PLKeyboardAvoidingView } from '@/shared/ui/PLKeyboardAvoidingView';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useOnChange } from '@/shared/useOnChange';
import { actingUserId } from '@/store/actingUser';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { onSessionEnd } from '@/store/sessionEnd';

import { Footer } from '../components/Footer';
import { ItemPane } from '../components/ItemPane';
import { KeyboardBar } from '../components/KeyboardBar';
import { type Entry, openEntry, savePending, yieldToSaved } from '../entry';
import { coversFooter, onKeyboardChange } from '../keyboard';
import { stepFrom } from '../step';
import { useItemSlide } from '../useItemSlide';
import { useUnlock } from '../useUnlock';

/** The screen to enter an item of the day. It stays while the user moves from item to item. */
export function WorkoutEntry() {
  const entry = useAppSelector(openEntry);
  return entry ? <OpenItem entry={entry} /> : <NoItem />;
}

/** Goes back to the day if the item could not be drawn and was dropped. There it can be opened again. */
function NoItem() {
  const navigation = useNavigation<StackNavigationProp<ParamListBase>>();
  const isInFront = useIsInFront();
  useEffect(() => {
    if (isInFront) navigation.popTo('Workouts');
  }, [isInFront, navigation]);
  return null;
}

function OpenItem({ entry }: { entry: Entry }) {
  const dispatch = useAppDispatch();
  const isInFront = useIsInFront();
  const isKeyboardShown = useKeyboard(entry);
  const { leaving, slidesIn, slidesOut } = useItemSlide(entry);
  const close = useClosing(entry);
  useUnlock(entry);
  useNewest(entry);
  useSaveOnLeave(entry);
  const step = (direction: 'left' | 'right') => () => {
    if (!leaving) dispatch(stepFrom(entry, direction));
  };
  const swipes = { onSwipeLeft: step('right'), onSwipeRight: step('left'), threshold: 6 };

  return (
    <PLKeyboardAvoidingView style={styles.page}>
      <View style={styles.panes}>
        {leaving ? (
          <Animated.View key={leaving.id} style={[styles.pane, slidesOut]}>
            <ItemPane entry={leaving} isInUse={false} />
          </Animated.View>
        ) : null}
        <Animated.View key={entry.id} style={[styles.pane, slidesIn]}>
          <ItemPane entry={entry} isInUse={isInFront} swipes={swipes} />
        </Animated.View>
        {isKeyboardShown && coversFooter ? null : <Footer entry={entry} isSliding={!!leaving} onClose={close} />}
      </View>
      {isKeyboardShown ? <KeyboardBar entry={entry} /> : null}
    </PLKeyboardAvoidingView>
  );
}

/** Loads the item as it opens, as others enter results, too. */
function useNewest({ id }: Entry) {
  const dispatch = useAppDispatch();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  // biome-ignore lint/correctness/useExhaustiveDependencies: another item has opened
  useEffect(() => {
    if (!offlineOrOfflineModeOn) void dispatch(loadChosenDay({ isQuiet: true }));
  }, [dispatch, id, offlineOrOfflineModeOn]);
}

/** Saves when the keyboard goes: a set or an answer is then finished. */
function useKeyboard(entry: Entry) {
  const dispatch = useAppDispatch();
  const [isShown, setIsShown] = useState(false);
  // Before the first save below, and with each newer version of the item, but never while the user types.
  useEffect(() => {
    if (!isShown) dispatch(yieldToSaved(entry));
  }, [dispatch, entry, isShown]);
  const handleChange = useEffectEvent((isNowShown: boolean) => {
    setIsShown(isNowShown);
    dispatch(setIsEditingInput(isNowShown));
    if (isNowShown) return;
    dispatch(setDataEntryInputRefsCurrentIndex(undefined));
    dispatch(savePending(entry));
  });
  useEffect(() => {
    handleChange(false);
    return onKeyboardChange((isNowShown) => handleChange(isNowShown));
  }, []);
  return isShown;
}

function useSaveOnLeave(entry: Entry) {
  const dispatch = useAppDispatch();
  const save = useEffectEvent(() => dispatch(savePending(entry)));
  useEffect(() => onAppLeave(() => save()), []);
  useEffect(() => onSessionEnd(() => save()), []);
}

/** Closes the item. That happens by itself when a coach turns to another athlete. */
function useClosing(entry: Entry) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation<StackNavigationProp<ParamListBase>>();
  const userId = useAppSelector(actingUserId);
  useOnChange(userId, () => navigation.popTo('Workouts'));
  return () => {
    dispatch(savePending(entry));
    navigation.goBack();
  };
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  panes: { flex: 1, overflow: 'hidden' },
  pane: { bottom: 0, left: 0, position: 'absolute', right: 0, top: 0 },
});
