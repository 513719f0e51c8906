import { View } from 'react-native';

import { setEmbeddedUrl } from '@/shared/state/actions';
import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { List } from '@/shared/ui/lists/List';
import { PageHeaderText } from '@/shared/ui/PageHeaderText';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch } from '@/store/hooks';

import packages from '../acknowledgements.generated.json';

/** The packages that the app uses. A press shows the licence. */
export function Acknowledgements() {
  const styles = useStyles();
  const { colors } = useTheme();
  const dispatch = useAppDispatch();
  return (
    <View style={styles.page}>
      {/* The title is too wide for the smallest phones. */}
      <PageHeaderText adjustsFontSizeToFit numberOfLines={1}>
        Acknowledgements
      </PageHeaderText>
      <List
        data={packages}
        keyExtractor={({ name }) => name}
        ListFooterComponent={<Text style={styles.end}>End of Acknowledgements</Text>}
        renderItem={({ item: { name, version, licenseUrl } }) => (
          <Pressable isRow onPress={() => dispatch(setEmbeddedUrl(licenseUrl))} style={styles.row}>
            <View style={styles.texts}>
              <Text fontWeight="600" numberOfLines={2}>
                {name.replace('@', '')}
              </Text>
              <Text color={colors.quiet} size="small">
                {version}
              </Text>
            </View>
            <GlyphIcon color={colors.hint} name="right-arrow" size={14} />
          </Pressable>
        )}
      />
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.page, flex: 1 },
  row: { borderBottomWidth: 0.5, borderColor: colors.border, height: 80 },
  texts: { flex: 1, gap: 2 },
  end: { color: colors.quiet, fontWeight: '700', padding: 32, textAlign: 'center' },
}));
