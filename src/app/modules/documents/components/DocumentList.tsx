import { ActivityIndicator, View } from 'react-native';

import { openOver } from '@/shared/navigation/openPage';
import { themed, useTheme } from '@/shared/theme/Theme';
import { SearchComponent } from '@/shared/ui/fields/SearchComponent';
import { GlyphIcon, type GlyphName } from '@/shared/ui/GlyphIcon';
import { TitledList } from '@/shared/ui/lists/TitledList';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { Pressable } from '@/shared/ui/Pressable';
import { Shimmer, ShimmerBar } from '@/shared/ui/Shimmer';
import { Text } from '@/shared/ui/Text';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useCurrentUser } from '@/store/hooks';

import type { DocumentItem } from '../types';
import { useOpenDocument } from '../useOpenDocument';

const glyphs: GlyphName[] = ['folder', 'file', 'globe'];

type Props = {
  title: string;
  headerTitle?: string;
  documents: readonly DocumentItem[] | undefined;
  hasFailed: boolean;
  isGone: boolean;
  reload: () => Promise<unknown>;
  /** Called with the search text. Without it there is no search box. */
  onSearch?: (text: string) => void;
  /** Shown in place of an empty list. */
  emptyText: string;
  /** Shows below the rows that the app is offline. */
  saysOffline?: boolean;
};

/** Folders, files and links. */
export function DocumentList({
  documents,
  hasFailed,
  isGone,
  reload,
  onSearch,
  emptyText,
  saysOffline,
  ...page
}: Props) {
  const styles = useStyles();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const { accountCode = 0 } = useCurrentUser();
  const { colors } = useTheme();
  const { open, loadingId } = useOpenDocument(accountCode);
  return (
    <View style={styles.page}>
      <TitledList
        {...page}
        data={documents ?? []}
        extraData={loadingId}
        keyExtractor={({ id }) => String(id)}
        ListEmptyComponent={
          hasFailed ? (
            <NotLoaded isGone={isGone} onRetry={reload} text="The documents could not be loaded." />
          ) : documents ? (
            <Text style={styles.nothing}>{emptyText}</Text>
          ) : (
            <ComingRows />
          )
        }
        ListFooterComponent={
          saysOffline && offlineOrOfflineModeOn && documents?.length ? <NotLoaded onRetry={reload} text="" /> : null
        }
        onRefresh={reload}
        pinned={
          onSearch ? (
            <View style={styles.search}>
              <SearchComponent autoFocus handleSearch={onSearch} placeholder="Search for a document" />
            </View>
          ) : null
        }
        renderItem={({ item }) => (
          <Row
            document={item}
            isLoading={item.id === loadingId}
            onPress={() =>
              item.type === 0 ? openOver('FolderDocuments', { folderId: item.id, name: item.name }) : void open(item)
            }
          />
        )}
      >
        <View style={styles.columns}>
          <Text color={colors.quiet} fontWeight="600" size="small" style={styles.glyph}>
            Type
          </Text>
          <Text color={colors.quiet} fontWeight="600" size="small">
            Name
          </Text>
        </View>
      </TitledList>
    </View>
  );
}

type RowProps = { document: DocumentItem; isLoading: boolean; onPress: () => void };

function Row({ document: { type, name }, isLoading, onPress }: RowProps) {
  const styles = useStyles();
  const { colors } = useTheme();
  const glyph = type === undefined ? undefined : glyphs[type];
  return (
    <Pressable isRow onPress={glyph && onPress} role={glyph ? 'button' : 'none'} style={styles.row}>
      <View style={styles.glyph}>{glyph ? <GlyphIcon name={glyph} size={25} /> : null}</View>
      <Text numberOfLines={2} style={styles.name}>
        {name}
      </Text>
      {isLoading ? (
        <ActivityIndicator color={colors.text} />
      ) : glyph ? (
        <GlyphIcon color={colors.hint} name="right-arrow" size={15} />
      ) : null}
    </Pressable>
  );
}

const ComingRows = () => {
  const styles = useStyles();
  return (
    <Shimmer isPage>
      {(['60%', '45%', '70%', '50%', '65%'] as const).map((width) => (
        <View key={width} style={[styles.row, styles.coming]}>
          <ShimmerBar height={26} width={26} />
          <ShimmerBar height={16} width={width} />
        </View>
      ))}
    </Shimmer>
  );
};

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.page, flex: 1 },
  search: { backgroundColor: colors.page, paddingBottom: 8, paddingHorizontal: 16 },
  nothing: { color: colors.quiet, padding: 32, textAlign: 'center' },
  row: { borderBottomWidth: 0.5, borderColor: colors.border, minHeight: 60 },
  coming: { alignItems: 'center', flexDirection: 'row', gap: 16, paddingHorizontal: 16 },
  columns: {
    borderBottomWidth: 1,
    borderColor: colors.border,
    flexDirection: 'row',
    gap: 16,
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
  glyph: { width: 32 },
  name: { flex: 1 },
}));
