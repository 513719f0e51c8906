import { ActivityIndicator, ScrollView } from 'react-native';

import { type DocumentItem, useOpenDocument } from '@/modules/documents';
import { radius } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';

import { useOpenItem } from '../useOpenItem';

/** Files and links from the coach. */
export function Documents() {
  const styles = useStyles();
  const { openItem, item } = useOpenItem();
  const { documents } = item;
  const { open, loadingId } = useOpenDocument(openItem.address.accountCode);
  if (!documents?.length) return null;
  return (
    <ScrollView
      contentContainerStyle={styles.row}
      horizontal
      keyboardShouldPersistTaps="handled"
      scrollsToTop={false}
      showsHorizontalScrollIndicator={false}
    >
      {documents.map((document) => (
        <DocumentButton
          document={document}
          isLoading={document.id === loadingId}
          key={document.id}
          onPress={() => void open(document)}
        />
      ))}
    </ScrollView>
  );
}

type ButtonProps = { document: DocumentItem; isLoading: boolean; onPress: () => void };

function DocumentButton({ document, isLoading, onPress }: ButtonProps) {
  const styles = useStyles();
  const { colors } = useTheme();
  return (
    <Pressable aria-label={document.name} isBusy={isLoading} onPress={onPress} style={styles.button}>
      {isLoading ? (
        <ActivityIndicator color={colors.lightBlue} size={16} />
      ) : (
        <GlyphIcon
          color={colors.lightBlue}
          name={document.typeDescription.toLowerCase() === 'link' ? 'globe' : 'file'}
          size={16}
        />
      )}
      <Text fontWeight="600" numberOfLines={1}>
        {document.name}
      </Text>
    </Pressable>
  );
}

const useStyles = themed(({ colors }) => ({
  row: { flexGrow: 1, gap: 8, justifyContent: 'center', paddingHorizontal: 16 },
  button: {
    alignItems: 'center',
    backgroundColor: colors.card,
    borderColor: colors.control,
    borderRadius: radius.round,
    borderWidth: 1,
    flexDirection: 'row',
    gap: 8,
    height: 44,
    maxWidth: 280,
    paddingHorizontal: 16,
  },
}));
