import { View } from 'react-native';

import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Picture } from '@/shared/ui/Picture';
import { Pressable } from '@/shared/ui/Pressable';

import { PickMenu } from './PickMenu';
import type { Attachments } from './useAttachments';

type Props = { attachments: Omit<Attachments, 'isPicking' | 'handOver'>; size?: number };

/** Takes or picks a photo or video, uploads it, and shows it until it is sent or removed. */
export function AttachButton({ attachments: { media, isUploading, pick, setPicking, remove }, size = 40 }: Props) {
  const styles = useStyles();
  const medium = media.at(-1);
  const picture = medium?.thumbnailKey ? medium.thumbnailUrl : medium?.type !== 'VIDEO' && medium?.mediaUrl;
  const circle = [styles.circle, { borderRadius: size / 2, height: size, width: size }];
  return (
    <View style={styles.box}>
      <PickMenu
        isBusy={isUploading}
        label={medium ? 'Replace photo or video' : 'Add photo or video'}
        onPicked={pick}
        onPicking={setPicking}
      >
        {picture ? (
          <Picture source={picture} style={circle} />
        ) : (
          <View style={circle}>
            <GlyphIcon name={medium ? 'video' : 'attachment'} size={20} />
          </View>
        )}
      </PickMenu>
      {medium && !isUploading ? (
        <Pressable aria-label="Remove photo or video" onPress={() => remove(medium.id)} style={styles.remove}>
          <View style={styles.cross}>
            <GlyphIcon color="#444444" name="remove" size={9} />
          </View>
        </Pressable>
      ) : null}
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  box: { alignItems: 'center', justifyContent: 'center' },
  circle: {
    alignItems: 'center',
    alignSelf: 'center',
    backgroundColor: colors.control,
    justifyContent: 'center',
  },
  // The touch area of the small cross grows outwards, so that the picture can still be pressed.
  remove: { alignItems: 'flex-start', justifyContent: 'flex-end', position: 'absolute', right: -26, top: -26 },
  cross: {
    alignItems: 'center',
    backgroundColor: '#d8d8d8',
    borderRadius: radius.round,
    height: 18,
    justifyContent: 'center',
    width: 18,
  },
}));
