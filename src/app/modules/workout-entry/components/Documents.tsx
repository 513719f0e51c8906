import { useEffect, useEffectEvent, useState } from 'react';
import { ActivityIndicator, ScrollView } from 'react-native';

import type { DocumentItem } from '@/modules/documents';
import { fetchDocumentById } from '@/modules/workouts';
import { showAlert } from '@/shared/feedback/alerts';
import { setEmbeddedUrl } from '@/shared/state/actions';
import { radius } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch } from '@/store/hooks';
import { failureText } from '@/store/serverFailure';

import { useEntry } from '../useEntry';

const LINK = 2;
const NOT_OPENED = 'This document could not be opened. Please try again.';

/** The files and links that the coach has attached. */
export function Documents() {
  const styles = useStyles();
  const { documents } = useEntry().item;
  if (!documents?.length) return null;
  return (
    <ScrollView
      contentContainerStyle={styles.row}
      horizontal
      keyboardShouldPersistTaps="handled"
      showsHorizontalScrollIndicator={false}
    >
      {documents.map((document) => (
        <DocumentButton document={document} key={document.id} />
      ))}
    </ScrollView>
  );
}

function DocumentButton({ document }: { document: DocumentItem }) {
  const styles = useStyles();
  const { colors } = useTheme();
  const dispatch = useAppDispatch();
  const { entry } = useEntry();
  const [isLoading, setIsLoading] = useState(false);

  const load = useEffectEvent(() => dispatch(fetchDocumentById(entry.address.accountCode, document.id)));
  useEffect(() => {
    if (!isLoading) return;
    let isWanted = true;
    load().then((outcome) => {
      if (!isWanted) return;
      setIsLoading(false);
      if (outcome.status === 'done') dispatch(setEmbeddedUrl(outcome.result.url));
      if (outcome.status === 'failed') void showAlert('Error', failureText(outcome.failure, NOT_OPENED));
    });
    return () => {
      isWanted = false;
    };
  }, [dispatch, isLoading]);

  const open = () => {
    if (document.type === LINK) dispatch(setEmbeddedUrl(document.url));
    // Its address is valid for a while only.
    if (document.presignedUrlRequired) setIsLoading(true);
  };

  return (
    <Pressable isBusy={isLoading} onPress={open} style={styles.button}>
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
