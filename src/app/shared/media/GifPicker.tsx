/*
 * Searches GIFs by words and shows them in two columns that grow page by page while the user
 * scrolls. The typed words pass through `useSettled` into `useGifs`, which asks the service, joins
 * the pages and says whether a search failed or came to its end. A first page that fails replaces
 * the list with a retry; a later one leaves the GIFs in place and puts the retry below them.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Keyboard, View } from 'react-native';

import { GIF_PAGE, type Gif, searchGifs } from '@/platform/gifSearch';
import { useNextTry } from '@/shared/loading/useNextTry';
import { radius, textSize } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { SearchComponent } from '@/shared/ui/fields/SearchComponent';
import { List } from '@/shared/ui/lists/List';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { PartNotLoaded } from '@/shared/ui/PartNotLoaded';
import { Picture } from '@/shared/ui/Picture';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useSettled } from '@/shared/useSettled';

/** GIFs to choose from, with a search. */
export default function GifPicker({ onPick }: { onPick: (url: string) => void }) {
  const styles = useStyles();
  const [words, setWords] = useState('');
  // Trimmed, so that a space before or after the words doesn't start another search.
  const { gifs, hasFailed, isEnd, isFound, load, loadMore } = useGifs(useSettled(words.trim()));
  return (
    <View style={styles.page}>
      <View style={styles.search}>
        <SearchComponent handleSearch={setWords} placeholder="Search GIFs" />
      </View>
      {hasFailed && !isFound ? (
        <NotLoaded onRetry={load} text="The GIFs could not be loaded." />
      ) : (
        <List
          contentContainerStyle={styles.list}
          data={gifs}
          keyExtractor={({ id }) => id}
          ListEmptyComponent={isEnd ? <Text style={styles.nothing}>Nothing found</Text> : null}
          ListFooterComponent={
            hasFailed ? <PartNotLoaded onRetry={() => loadMore(true)} text="More could not be loaded." /> : null
          }
          numColumns={2}
          onScrollBeginDrag={Keyboard.dismiss}
          pages={{ loadMore }}
          renderItem={({ item: { title, url, preview, proportions } }) => (
            <Pressable aria-label={title || 'GIF'} onPress={() => onPick(url)} style={styles.tile}>
              <Picture recyclingKey={preview} source={preview} style={[styles.picture, { aspectRatio: proportions }]} />
            </Pressable>
          )}
        />
      )}
      <Text style={styles.source}>Powered by GIPHY</Text>
    </View>
  );
}

function useGifs(words: string) {
  // `words` tells which search the GIFs belong to. They stay on the screen while the answer to
  // newer words is awaited.
  const [found, setFound] = useState({ words: '', gifs: [] as Gif[], isEnd: false });
  const [hasFailed, setFailed] = useState(false);
  // The question asked last, kept after its answer too. It is empty before the first one and after
  // a failure, which no real question can be, because each contains a space and an offset.
  const wanted = useRef('');

  const ask = async (offset: number) => {
    const question = `${words} ${offset}`;
    // The list may ask for more several times before a page arrives. With 20 GIFs found for
    // "squat" each call makes "squat 20", and the repeated ones end here.
    if (wanted.current === question) return;
    wanted.current = question;
    setFailed(false);
    try {
      const gifs = await searchGifs(words, offset);
      // Another question was asked meanwhile. Without this check a slow answer to old words would
      // overwrite the newer result.
      if (wanted.current !== question) return;
      const before = offset ? found.gifs : [];
      // Pages may overlap, and a GIF that came twice would give two rows the same key.
      const ids = new Set(before.map(({ id }) => id));
      setFound({ words, gifs: [...before, ...gifs.filter(({ id }) => !ids.has(id))], isEnd: gifs.length < GIF_PAGE });
    } catch {
      if (wanted.current !== question) return;
      // Forgets the question. Otherwise a retry would be taken for a repetition and ignored.
      wanted.current = '';
      setFailed(true);
    }
  };
  const load = () => void ask(0);
  const loadNow = useEffectEvent(load);
  // biome-ignore lint/correctness/useExhaustiveDependencies: other words find others
  useEffect(() => loadNow(), [words]);

  // False while the GIFs of earlier words are still shown, so `loadMore` can't add a page of the
  // new words to them.
  const isFound = found.words === words && found.gifs.length > 0;
  const loadMore = (isWanted = false) => {
    // After a failure, scrolling alone doesn't ask again. The retry button and `useNextTry` do so
    // by passing true.
    if (isFound && !found.isEnd && (isWanted || !hasFailed)) void ask(found.gifs.length);
  };
  useNextTry(hasFailed, () => (isFound ? loadMore(true) : load()));
  return { ...found, hasFailed, isFound, load, loadMore };
}

const useStyles = themed(({ colors }) => ({
  page: { flex: 1 },
  search: { paddingHorizontal: 16 },
  list: { paddingHorizontal: 12, paddingVertical: 4 },
  tile: { padding: 4 },
  picture: { backgroundColor: colors.control, borderRadius: radius.field, width: '100%' },
  nothing: { color: colors.quiet, padding: 24, textAlign: 'center' },
  source: { color: colors.quiet, fontSize: textSize.caption, padding: 8, textAlign: 'center' },
}));
