import { useForm, useWatch } from 'react-hook-form';
import { View } from 'react-native';

import { useFailureAlert } from '@/shared/feedback/useFailureAlert';
import { themed } from '@/shared/theme/Theme';
import { Button } from '@/shared/ui/Button';
import { FormTextInput } from '@/shared/ui/fields/FormTextInput';
import { Text } from '@/shared/ui/Text';
import { TitleText } from '@/shared/ui/TitleText';
import { useIsKeyboardShown } from '@/shared/useIsKeyboardShown';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { authActions, clearEasyJoinError } from '../actions';
import { SheetForm } from '../components/SheetForm';
import { submitEasyJoinCode } from '../registration';
import { useDropOnLeave } from '../useDropOnLeave';

const HALF = 4;
const noCode = { easyJoinCode1: '', easyJoinCode2: '', easyJoinPassword: '' };
const fields = Object.keys(noCode) as (keyof typeof noCode)[];

/** Asks a newcomer for the code of an organisation. */
export function EasyJoinScreen() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const isKeyboardShown = useIsKeyboardShown();
  const { isEasyJoinLoading, easyJoinError } = useAppSelector((state) => state.auth.ui);
  const { control, handleSubmit, setFocus } = useForm({ defaultValues: noCode });
  const [code1, code2] = useWatch({ control, name: ['easyJoinCode1', 'easyJoinCode2'] });

  useDropOnLeave(authActions.submitEasyJoin);
  useFailureAlert(easyJoinError, () => dispatch(clearEasyJoinError()));

  const submit = handleSubmit((values) => {
    const empty = fields.find((name) => !values[name]);
    if (empty) return setFocus(empty);
    const { easyJoinCode1, easyJoinCode2, easyJoinPassword } = values;
    void dispatch(submitEasyJoinCode({ easyJoinCode: easyJoinCode1 + easyJoinCode2, easyJoinPassword }));
  });

  const half = {
    autoCapitalize: 'characters',
    autoComplete: 'off',
    autoCorrect: false,
    control,
    maxLength: HALF,
    spellCheck: false,
    style: styles.half,
  } as const;

  return (
    <SheetForm>
      <TitleText allowFontScaling={false} size="heading" fontWeight="700">
        Register with Dora Vida Code
      </TitleText>
      {isKeyboardShown ? null : (
        <Text>Enter the Dora-Vida information provided by your coach/trainer below to create your new account.</Text>
      )}
      <Text fontWeight="700">Dora-Vida Code</Text>
      <View style={styles.code}>
        <FormTextInput
          {...half}
          contextMenuHidden
          inputStyle={code1 && styles.capitals}
          name="easyJoinCode1"
          onChangeText={(text) => text.length === HALF && setFocus('easyJoinCode2')}
          onNext={() => setFocus('easyJoinCode2')}
          placeholder="Code 1"
        />
        <Text>-</Text>
        <FormTextInput
          {...half}
          inputStyle={code2 && styles.capitals}
          name="easyJoinCode2"
          onChangeText={(text) => text.length === HALF && setFocus('easyJoinPassword')}
          onNext={() => setFocus('easyJoinPassword')}
          placeholder="Code 2"
        />
      </View>
      <FormTextInput
        autoCapitalize="characters"
        autoComplete="off"
        control={control}
        name="easyJoinPassword"
        onDone={submit}
        placeholder="Password"
        secureTextEntry
      />
      <Button isLoading={isEasyJoinLoading} label="Submit" onPress={submit} />
    </SheetForm>
  );
}

const useStyles = themed(() => ({
  code: { alignItems: 'center', flexDirection: 'row', gap: 12 },
  half: { flex: 1 },
  capitals: { textTransform: 'uppercase' },
}));
