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
import { coversFooter, onKeyboardChange } from '../keyboard';
import { type OpenItem, openItemOf, savePending, yieldToSaved } from '../openItem';
import { stepFrom } from '../step';
import { useItemSlide } from '../useItemSlide';
import { useUnlock } from '../useUnlock';

/** The screen to enter an item of the day. It stays while the user moves from item to item. */
export function WorkoutEntry() {
  const openItem = useAppSelector(openItemOf);
  return openItem ? <ItemScreen openItem={openItem} /> : <NoItem />;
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

function ItemScreen({ openItem }: { openItem: OpenItem }) {
  const dispatch = useAppDispatch();
  const isInFront = useIsInFront();
  const isKeyboardShown = useKeyboard(openItem);
  const { leaving, slidesIn, slidesOut } = useItemSlide(openItem);
  const close = useClosing(openItem);
  useUnlock(openItem);
  useNewest(openItem);
  useSaveOnLeave(openItem);
  const step = (direction: 'left' | 'right') => () => {
    if (!leaving) dispatch(stepFrom(openItem, direction));
  };
  const swipes = { onSwipeLeft: step('right'), onSwipeRight: step('left'), threshold: 6 };

  return (
    <PLKeyboardAvoidingView style={styles.page}>
      <View style={styles.panes}>
        {leaving ? (
          <Animated.View key={leaving.id} style={[styles.pane, slidesOut]}>
            <ItemPane openItem={leaving} isInUse={false} />
          </Animated.View>
        ) : null}
        <Animated.View key={openItem.id} style={[styles.pane, slidesIn]}>
          <ItemPane openItem={openItem} isInUse={isInFront} swipes={swipes} />
        </Animated.View>
        {isKeyboardShown && coversFooter ? null : <Footer openItem={openItem} isSliding={!!leaving} onClose={close} />}
      </View>
      {isKeyboardShown ? <KeyboardBar openItem={openItem} /> : null}
    </PLKeyboardAvoidingView>
  );
}

/** Loads the item as it opens, as others enter results, too. */
function useNewest({ id }: OpenItem) {
  const dispatch = useAppDispatch();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  // biome-ignore lint/correctness/useExhaustiveDependencies: another item has opened
  useEffect(() => {
    if (!offlineOrOfflineModeOn) void dispatch(loadChosenDay({ isQuiet: true }));
  }, [dispatch, id, offlineOrOfflineModeOn]);
}

/** Saves when the keyboard goes: a set or an answer is then finished. */
function useKeyboard(openItem: OpenItem) {
  const dispatch = useAppDispatch();
  const [isShown, setIsShown] = useState(false);
  // Before the first save below, and with each newer version of the item, but never while the user types.
  useEffect(() => {
    if (!isShown) dispatch(yieldToSaved(openItem));
  }, [dispatch, openItem, isShown]);
  const handleChange = useEffectEvent((isNowShown: boolean) => {
    setIsShown(isNowShown);
    dispatch(setIsEditingInput(isNowShown));
    if (isNowShown) return;
    dispatch(setDataEntryInputRefsCurrentIndex(undefined));
    dispatch(savePending(openItem));
  });
  useEffect(() => {
    handleChange(false);
    return onKeyboardChange((isNowShown) => handleChange(isNowShown));
  }, []);
  return isShown;
}

function useSaveOnLeave(openItem: OpenItem) {
  const dispatch = useAppDispatch();
  const save = useEffectEvent(() => dispatch(savePending(openItem)));
  useEffect(() => onAppLeave(() => save()), []);
  useEffect(() => onSessionEnd(() => save()), []);
}

/** Closes the item. That happens by itself when a coach turns to another athlete. */
function useClosing(openItem: OpenItem) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation<StackNavigationProp<ParamListBase>>();
  const userId = useAppSelector(actingUserId);
  useOnChange(userId, () => navigation.popTo('Workouts'));
  return () => {
    dispatch(savePending(openItem));
    navigation.goBack();
  };
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  panes: { flex: 1, overflow: 'hidden' },
  pane: { bottom: 0, left: 0, position: 'absolute', right: 0, top: 0 },
});
