import { StyleSheet, View } from 'react-native';

import { type SliderProps, SliderTrack, THUMB } from './SliderTrack';

/** The browser's own slider lies unseen over the drawn one: it knows fingers, mice, keys and screen readers. */
export function Slider({ label, onChange, onRelease, ...place }: SliderProps) {
  const { min, max, value } = place;
  const listen = (input: HTMLInputElement | null) => {
    input?.addEventListener('change', onRelease);
    return () => input?.removeEventListener('change', onRelease);
  };
  return (
    <View style={styles.area}>
      <SliderTrack {...place} />
      <input
        aria-label={label}
        max={max}
        min={min}
        onChange={({ target }) => onChange(Number(target.value))}
        onPointerUp={({ currentTarget }) => {
          onChange(Number(currentTarget.value));
          onRelease();
        }}
        // React's own "change" comes while the thumb moves.
        ref={listen}
        style={{ ...unseen, height: 56 }}
        type="range"
        value={value}
      />
    </View>
  );
}

const NATIVE_THUMB = 16;
const inset = (THUMB - NATIVE_THUMB) / 2;

const unseen = {
  cursor: 'pointer',
  left: inset,
  margin: 0,
  opacity: 0,
  position: 'absolute',
  touchAction: 'pan-y',
  width: `calc(100% - ${2 * inset}px)`,
} as const;

const styles = StyleSheet.create({ area: { flex: 1, height: 56, justifyContent: 'center' } });
