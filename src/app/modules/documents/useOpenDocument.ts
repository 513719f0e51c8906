import { useEffect, useRef, useState } from 'react';

import { authedClient } from '@/platform/http';
import { readAs } from '@/platform/schema';
import { showAlert } from '@/shared/feedback/alerts';
import { isWebAddress } from '@/shared/links/isWebAddress';
import { useIsInFront } from '@/shared/navigation/useIsInFront';
import { setEmbeddedUrl } from '@/shared/state/actions';
import { useAppDispatch } from '@/store/hooks';
import { Refusal } from '@/store/serverFailure';
import { serverOperation } from '@/store/serverOperation';

import { documentsActions } from './actions';
import { DocumentFile, type DocumentItem } from './types';

const LINK = 2;
const NOT_OPENED = 'This document could not be opened. Please try again.';

const fetchFile = (accountCode: number, documentId: DocumentItem['id']) =>
  serverOperation({
    actions: documentsActions.fetchFile,
    place: 'documents.file',
    fallback: NOT_OPENED,
    // Asked for each time, as the address is valid for a while only.
    request: async () => {
      const { data } = await authedClient.get(`/accounts/${accountCode}/documents/${documentId}`);
      const file = readAs(DocumentFile, data);
      if (!file) throw new Refusal(NOT_OPENED);
      return file;
    },
  });

/** Opens a file or a link. Of several files the one pressed last opens, if its list is still in front. */
export function useOpenDocument(accountCode: number) {
  const dispatch = useAppDispatch();
  const isInFront = useIsInFront();
  const [loadingId, setLoadingId] = useState<DocumentItem['id']>();
  const wanted = useRef<DocumentItem['id']>(undefined);
  const forget = () => {
    wanted.current = undefined;
    setLoadingId(undefined);
  };
  useEffect(() => {
    if (!isInFront) setLoadingId(undefined);
    return () => {
      wanted.current = undefined;
    };
  }, [isInFront]);

  const open = async ({ id, type, url }: DocumentItem) => {
    if (type === LINK) {
      forget();
      const typed = (url ?? '').trim();
      // People leave out the "https://".
      const address = /^\w+:/.test(typed) ? typed : `https://${typed}`;
      if (isWebAddress(address)) dispatch(setEmbeddedUrl(address));
      else void showAlert('Error', 'This link has no valid address.');
      return;
    }
    wanted.current = id;
    setLoadingId(id);
    const outcome = await dispatch(fetchFile(accountCode, id));
    if (wanted.current !== id) return;
    forget();
    if (outcome.status === 'done') dispatch(setEmbeddedUrl(outcome.result.url));
    if (outcome.status === 'failed') void showAlert('Error', outcome.text);
  };
  return { open, loadingId };
}
