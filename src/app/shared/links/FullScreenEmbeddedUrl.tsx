import { useEffect, useEffectEvent } from 'react';
import { Linking, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { encrypted } from '@/platform/encrypted';
import { PdfPage } from '@/platform/PdfPage';
import { phone } from '@/platform/phone';
import { WebPage } from '@/platform/WebPage';
import { showAlert } from '@/shared/feedback/alerts';
import { DarkPage } from '@/shared/media/DarkPage';
import { HeaderRow } from '@/shared/navigation/HeaderRow';
import { setEmbeddedUrl } from '@/shared/state/actions';
import { IconButton } from '@/shared/ui/IconButton';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { isWebAddress } from './isWebAddress';

/** Shows the embedded address over the whole app. */
export function FullScreenEmbeddedUrl() {
  const dispatch = useAppDispatch();
  const { top, bottom } = useSafeAreaInsets();
  const url = encrypted(useAppSelector((state) => state.shared.data.embeddedUrl).trim());
  const isPage = isWebAddress(url);
  // Android's web view shows no documents.
  const isPdf = phone === 'android' && /\.pdf/i.test(url);
  const isForBrowser = phone === 'android' && isPage && /\.(doc|xls|ppt)x?([?#]|$)/i.test(url);
  const close = () => dispatch(setEmbeddedUrl(''));
  const fail = () => {
    close();
    void showAlert('Error', 'This document could not be opened. Please try again.');
  };
  const openInBrowser = useEffectEvent(() => Linking.openURL(url).then(close, fail));
  useEffect(() => {
    if (isForBrowser) void openInBrowser();
  }, [isForBrowser]);
  return (
    <DarkPage isOpen={isPage && !isForBrowser} label="Web page" onBack={close}>
      <View style={[styles.page, { paddingTop: top, paddingBottom: bottom }]}>
        <HeaderRow>
          <IconButton color="white" glyph="remove" label="Close" onPress={close} size={18} />
        </HeaderRow>
        {isPdf ? <PdfPage key={url} onFail={fail} url={url} /> : <WebPage key={url} url={url} />}
      </View>
    </DarkPage>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
