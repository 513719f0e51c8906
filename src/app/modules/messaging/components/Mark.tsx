import { StyleSheet } from 'react-native';

import { Tick } from '@/shared/ui/fields/CheckBox';
import { Pressable } from '@/shared/ui/Pressable';
import { choiceKeys } from '@/shared/ui/reader/choiceKeys';

type Props = { label: string; isOn: boolean; onPress: () => void };

/** A tick box in a row that does something else when it is pressed. */
export const Mark = ({ label, isOn, onPress }: Props) => (
  <Pressable
    {...choiceKeys(onPress)}
    aria-checked={isOn}
    aria-label={label}
    onPress={onPress}
    role="checkbox"
    style={styles.mark}
  >
    <Tick isOn={isOn} />
  </Pressable>
);

const styles = StyleSheet.create({ mark: { alignItems: 'center', width: 50 } });
