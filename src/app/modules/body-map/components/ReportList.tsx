import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, View } from 'react-native';

import { confirm } from '@/shared/feedback/alerts';
import { themed, useTheme } from '@/shared/theme/Theme';
import { today } from '@/shared/time/dates';
import { useClock } from '@/shared/time/useClock';
import { SwipeableItem } from '@/shared/ui/lists/SwipeableItem';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import {
  BODY_PART_SELECT,
  setActiveBodyMapBottomSheet,
  setConfirmClearSuggestions,
  setSelectedBodyPart,
} from '../actions';
import { removeIssues } from '../operations';
import type { BodyPartIssue } from '../types';
import { useActiveDate, useReports } from '../useReports';
import { ReportRow } from './ReportRow';

/** Suggestions to report again today, then the day's reports. */
export function ReportList() {
  const styles = useStyles();
  const { colors } = useTheme();
  const dispatch = useAppDispatch();
  const now = useClock(today);
  const date = useActiveDate();
  const { subject, issues, answer } = useReports(date);
  const cleared = useAppSelector(({ bodyMap }) => bodyMap.data.clearedSuggestions);

  const previous = answer?.previousIssues ?? [];
  const isReported = ({ bodyPart }: BodyPartIssue) => issues.some((issue) => issue.bodyPart === bodyPart);
  const open = previous.filter(({ id }) => !cleared.includes(id));
  const suggestions = date === now ? open.filter((issue) => !isReported(issue)) : [];

  // A suggestion that was used doesn't come back, not even when its report is removed.
  const used = open.filter(isReported).map(({ id }) => id);
  const clearUsed = useEffectEvent(() => dispatch(setConfirmClearSuggestions(used)));
  const hasUsed = used.length > 0;
  useEffect(() => {
    if (hasUsed) clearUsed();
  }, [hasUsed]);

  const select = (slug: string, intensity: number) => {
    dispatch(setActiveBodyMapBottomSheet(BODY_PART_SELECT));
    dispatch(setSelectedBodyPart({ slug, intensity }));
  };
  // A new key scrolls the list back to its top.
  const [listKey, setListKey] = useState(0);
  const remove = async (removed: BodyPartIssue[], suggested: BodyPartIssue[], isAll = false) => {
    const isMeant = await confirm({
      title: isAll ? 'Remove All Areas Selected' : 'Remove Area Selected?',
      message: `${isAll ? 'All areas selected' : 'This area selected'} will be removed.\nThis action can note be undone.`,
      confirm: 'Remove',
      isDestructive: true,
    });
    if (!isMeant || !subject) return;
    if (removed.length) dispatch(removeIssues(subject, date, removed));
    if (suggested.length) dispatch(setConfirmClearSuggestions(suggested.map(({ id }) => id)));
    // The remaining rows are at the top.
    if (isAll) setListKey((key) => key + 1);
  };
  const removal = (onPress: () => void) => [
    { label: 'Remove', glyph: 'trashcan' as const, colour: colors.red, onPress },
  ];

  const isEmpty = suggestions.length + issues.length === 0;
  return (
    <ScrollView contentContainerStyle={styles.list} key={listKey} keyboardShouldPersistTaps="handled">
      {suggestions.map((issue) => (
        <SwipeableItem actions={removal(() => void remove([], [issue]))} key={`suggested ${issue.id}`}>
          {(named) => <ReportRow issue={issue} isSuggestion named={named} onPress={() => select(issue.bodyPart, 0)} />}
        </SwipeableItem>
      ))}
      {issues.map((issue) => (
        <SwipeableItem actions={removal(() => void remove([issue], []))} key={issue.bodyPart}>
          {(named) => (
            <ReportRow issue={issue} named={named} onPress={() => select(issue.bodyPart, issue.severity + 1)} />
          )}
        </SwipeableItem>
      ))}
      {answer && isEmpty ? (
        <Text color={colors.quiet} size="small" style={styles.hint}>
          Select an area on the body map above to get started.
        </Text>
      ) : null}
      {isEmpty ? null : (
        <Pressable onPress={() => void remove(issues, previous, true)} style={styles.all}>
          <Text style={styles.link}>Remove All</Text>
        </Pressable>
      )}
      <View style={styles.foot} />
    </ScrollView>
  );
}

const useStyles = themed(() => ({
  list: { flexGrow: 1 },
  hint: { paddingHorizontal: 16, paddingTop: 8, textAlign: 'center' },
  link: { textDecorationLine: 'underline' },
  all: { alignSelf: 'center', paddingHorizontal: 16 },
  // Room to scroll the last rows up from the foot of the screen.
  foot: { height: 400 },
}));
