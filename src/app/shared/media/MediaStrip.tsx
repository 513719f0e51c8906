/*
 * Draws media as a row of tiles of equal size that snaps while it is scrolled sideways. It takes
 * both media that the service has and files just picked on the phone; the latter are covered by a
 * spinner or an offline sign until they lose their `picked` mark. A press goes to the caller's
 * `onPress`, or else puts the medium into the store as the displayed one, which `MediaViewer`
 * shows. The strip holds no list of its own: adding and removing are up to the caller, and it
 * scrolls to a newly picked file when `media` grows.
 */
import { useRef } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { setDisplayedMedia } from '@/shared/state/actions';
import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import type { ShownMedium } from '@/shared/types';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Picture } from '@/shared/ui/Picture';
import { Pressable } from '@/shared/ui/Pressable';
import { Carousel, type CarouselHandle } from '@/shared/ui/sideways/Carousel';
import { Text } from '@/shared/ui/Text';
import { useOnChange } from '@/shared/useOnChange';
import { useAppDispatch } from '@/store/hooks';

import { mediumName } from './mediumName';
import { pictureOf } from './pictureOf';
import type { Attachment } from './useAttachments';

/**
 * Media of the service and picked files fit into the same strip, since `id` and `picked` may be
 * absent. A medium without an `id` is keyed by its place in the row.
 */
type Shown = ShownMedium & Partial<Pick<Attachment, 'id' | 'picked'>>;

type Props<Medium> = {
  media: Medium[];
  tileWidth: number;
  /**
   * Two thirds of the width if left out: a width of 150 gives 100.
   */
  tileHeight?: number;
  /** Under each picture. */
  captionOf?: (medium: Medium) => string;
  /** Without it, a press shows the medium over the whole screen. */
  onPress?: (medium: Medium) => void;
  /** Media that the service doesn't have are being uploaded now. Otherwise they wait for the network. */
  isUploading?: boolean;
  /** Gives each medium a cross that removes it. */
  onRemove?: (medium: Medium) => void;
  /** Also shows pictures of other sites. Only for what coaches have chosen: see `pictureOf`. */
  isOfCoach?: boolean;
};

/** Photos and videos side by side. */
export function MediaStrip<Medium extends Shown>({
  media,
  tileWidth,
  tileHeight = Math.round((tileWidth * 2) / 3),
  ...tile
}: Props<Medium>) {
  const { captionOf, onPress, onRemove, isUploading, isOfCoach } = tile;
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const show = (medium: Medium) => {
    // The viewer opens for images and videos alone, so a press on an embedded link does nothing
    // unless the caller handles it with `onPress`.
    if (medium.type === 'EMBED_LINK') return;
    dispatch(setDisplayedMedia(medium.type === 'VIDEO' ? 'video' : 'image', pictureOf(medium)));
  };
  const strip = useRef<CarouselHandle>(null);
  // Brings a newly picked file into view: from three media to four, it scrolls to index 3.
  // Removing one, or getting more from the service at the end, leaves the strip where it is.
  useOnChange(media.length, (count, before) => {
    if (count > before && media.at(-1)?.picked) strip.current?.scrollToIndex(count - 1);
  });
  const frame = [styles.frame, { height: tileHeight }];
  return (
    <Carousel
      data={media}
      gap={10}
      itemWidth={tileWidth}
      keyExtractor={({ id }, place) => String(id ?? place)}
      ref={strip}
      renderItem={({ item }) => {
        // An embedded link counts as a video here, both for the play sign and for the label of the
        // cross.
        const isMoving = item.type === 'VIDEO' || item.type === 'EMBED_LINK';
        // `||` also passes over an empty thumbnail address, not just a missing one.
        const mediaUrl = item.thumbnailUrl || item.mediaUrl;
        // The cover of a picked file comes before the play sign, so a video that is waiting shows
        // its state instead. The cross lies beside the large `Pressable` and not inside it, so
        // that removing a medium doesn't open it as well.
        return (
          <View>
            <Pressable
              aria-busy={Boolean(item.picked && isUploading)}
              aria-label={mediumName(item)}
              onPress={() => (onPress ?? show)(item)}
              style={styles.tile}
            >
              <View style={frame}>
                <Picture
                  contentFit="cover"
                  source={isOfCoach ? mediaUrl : pictureOf({ ...item, mediaUrl })}
                  style={StyleSheet.absoluteFill}
                />
                {item.picked ? (
                  <View style={styles.waiting}>
                    {isUploading ? (
                      <ActivityIndicator aria-label="Uploading" color="white" />
                    ) : (
                      <GlyphIcon color="white" name="offline" size={24} />
                    )}
                  </View>
                ) : isMoving ? (
                  <GlyphIcon color="white" name="play" size={30} style={styles.play} />
                ) : null}
              </View>
              {captionOf ? (
                <Text fontSize={12} numberOfLines={2} textAlign="center">
                  {captionOf(item)}
                </Text>
              ) : null}
            </Pressable>
            {onRemove ? (
              <Pressable
                aria-label={`Remove ${isMoving ? 'video' : 'photo'}`}
                onPress={() => onRemove(item)}
                style={styles.remove}
              >
                <View style={styles.cross}>
                  <GlyphIcon color="#444444" name="remove" size={10} />
                </View>
              </Pressable>
            ) : null}
          </View>
        );
      }}
      snap
    />
  );
}

/**
 * `overflow` cuts the picture to the rounded corners of its frame. The shadow keeps the white play
 * sign visible on a bright picture, and `waiting` darkens the whole picture for the same purpose.
 */
const useStyles = themed(({ colors }) => ({
  tile: { gap: 4, justifyContent: 'flex-start' },
  frame: {
    alignItems: 'center',
    backgroundColor: colors.control,
    borderRadius: radius.field,
    justifyContent: 'center',
    overflow: 'hidden',
  },
  waiting: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
    justifyContent: 'center',
  },
  play: { textShadowColor: 'rgba(0, 0, 0, 0.6)', textShadowRadius: 8 },
  remove: { alignItems: 'flex-end', justifyContent: 'flex-start', padding: 4, position: 'absolute', right: 0, top: 0 },
  cross: {
    alignItems: 'center',
    backgroundColor: '#d8d8d8',
    borderRadius: radius.round,
    height: 22,
    justifyContent: 'center',
    width: 22,
  },
}));
