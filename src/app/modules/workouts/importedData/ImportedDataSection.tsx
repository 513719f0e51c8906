import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';

import { openPage } from '@/shared/navigation/openPage';
import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import type { Day } from '@/shared/types';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { PartNotLoaded } from '@/shared/ui/PartNotLoaded';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch } from '@/store/hooks';

import { chooseDate } from '../calendar/useOpenDate';
import { useImportedIntegrations } from './importedData';

/** A section of a summary that leads to the data of other systems. Without a date, for the chosen day. */
export function ImportedDataSection({ date }: { date?: Day }) {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { data, hasFailed, reload } = useImportedIntegrations(date);
  const open = () => {
    if (date) dispatch(chooseDate(date));
    openPage('ImportedIntegrations');
  };
  return (
    <View style={styles.section}>
      <View style={styles.heading}>
        <GlyphIcon name="download" size={24} />
        <Text size="large" fontWeight="700" role="heading">
          Imported Data
        </Text>
      </View>
      {data?.length ? (
        <Pressable onPress={open} style={styles.button}>
          <LinearGradient
            colors={['#36D1DC', '#5B86E5']}
            end={{ x: 1, y: 0 }}
            start={{ x: 0, y: 0 }}
            style={StyleSheet.absoluteFill}
          />
          <Text color="white" fontWeight="700">
            View Imported Data
          </Text>
          <GlyphIcon color="white" name="right-arrow" size={18} />
        </Pressable>
      ) : (
        <View style={styles.nothing}>
          {data ? <Text fontWeight="700">No Imported Data for this session.</Text> : null}
          {hasFailed ? <PartNotLoaded onRetry={reload} text="The imported data could not be loaded." /> : null}
        </View>
      )}
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  section: { gap: 12 },
  heading: { alignItems: 'center', flexDirection: 'row', gap: 8, paddingTop: 12 },
  button: {
    alignItems: 'center',
    borderRadius: radius.control,
    flexDirection: 'row',
    height: 60,
    justifyContent: 'space-between',
    overflow: 'hidden',
    paddingHorizontal: 20,
  },
  nothing: {
    alignItems: 'center',
    backgroundColor: colors.page,
    borderRadius: radius.card,
    height: 60,
    justifyContent: 'center',
  },
}));
