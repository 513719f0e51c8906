import { TextInput } from 'react-native';

import { phone } from '@/platform/phone';
import { selectsOnFocus } from '@/shared/selectsOnFocus';
import { radius, textSize } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { isUnfinished, typedInto } from '@/shared/typedNumber';
import { Card } from '@/shared/ui/Card';
import { nameAfterText } from '@/shared/ui/reader/nameAfterText';
import { Text } from '@/shared/ui/Text';

import { ConfirmButton } from '../../components/ConfirmButton';
import { useEntered, useOpenItem } from '../../useOpenItem';

/** One value for today, such as the body weight. It is sent as typed. */
export function HealthItems() {
  const styles = useStyles();
  const { colors } = useTheme();
  const { item, handleChange, handleSubmit } = useOpenItem();
  const { rows } = useEntered();
  const [value] = item.tableData?.[0]?.values ?? [];
  const saved = String(value?.value ?? '');
  const text = String(rows[0]?.primary1 ?? saved);
  return (
    <Card style={styles.card}>
      <Text textAlign="center">Enter current {item.exercise?.name}</Text>
      <TextInput
        {...nameAfterText({ 'aria-label': item.exercise?.name })}
        allowFontScaling={false}
        aria-label={item.exercise?.name}
        keyboardType="decimal-pad"
        onChangeText={(typed) => handleChange([{ setId: 1, primary1: value ? typedInto(value, typed) : typed }])}
        placeholder={value?.placeholder ? String(value.placeholder) : undefined}
        placeholderTextColor={colors.hint}
        returnKeyType={phone === 'ios' ? 'done' : 'next'}
        selectTextOnFocus={selectsOnFocus}
        style={styles.field}
        value={text}
      />
      <ConfirmButton
        isDisabled={!text || isUnfinished(text)}
        isSaved={text === saved}
        onPress={() => handleSubmit({ primary1: text }, true)}
      />
    </Card>
  );
}

const useStyles = themed(({ colors }) => ({
  card: { gap: 16, marginHorizontal: 16, padding: 16 },
  field: {
    borderColor: colors.border,
    borderRadius: radius.control,
    borderWidth: 1,
    color: colors.text,
    fontFamily: 'Nunito Sans Bold',
    fontSize: textSize.page,
    height: 72,
    outlineColor: colors.chosen,
    padding: 0,
    textAlign: 'center',
  },
}));
