import { useController } from 'react-hook-form';
import { ActivityIndicator, ScrollView, View } from 'react-native';

import { emailField } from '@/modules/auth';
import { discardDraft } from '@/shared/drafts/sendDraft';
import { useChange } from '@/shared/drafts/useDraft';
import { useDraftFields, useOpenForm } from '@/shared/drafts/useOpenForm';
import { showAlert } from '@/shared/feedback/alerts';
import { showDone } from '@/shared/feedback/notices';
import { genders } from '@/shared/genders';
import { PickMenu } from '@/shared/media/PickMenu';
import { useFadingTitle } from '@/shared/navigation/useFadingTitle';
import { useOnLeave } from '@/shared/navigation/useOnLeave';
import { radius } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { Button } from '@/shared/ui/Button';
import { CountryField } from '@/shared/ui/fields/CountryField';
import { FormTextInput } from '@/shared/ui/fields/FormTextInput';
import { SelectField } from '@/shared/ui/fields/SelectField';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { PageHeaderText } from '@/shared/ui/PageHeaderText';
import { PLKeyboardAvoidingView } from '@/shared/ui/PLKeyboardAvoidingView';
import { UserAvatar } from '@/shared/ui/UserAvatar';
import { useAppDispatch } from '@/store/hooks';
import type { Operation } from '@/store/serverOperation';

import { setIsPasswordResetBottomSheetOpen } from '../actions';
import { type AccountValues, accountValues, ME, meOf } from '../me';
import { fetchProfile, NOT_SAVED, updateProfile, updateProfileImage } from '../operations';
import { LinkRow } from '../settings/LinkRow';
import { PasswordSheet } from '../settings/PasswordSheet';
import { timeZoneLabels } from '../timeZoneLabels';
import { useMeShown, useNewestMe } from '../useMe';

const required = (what: string) => ({ required: `*${what} is required` });
const rules = {
  firstName: required('first name'),
  lastName: required('last name'),
  emailAddress: {
    ...required('email address'),
    pattern: { value: /^\s*[^\s@]+@[^\s@]+\.[^\s@]+\s*$/, message: '*must be a valid email' },
  },
  mobileNumber: { pattern: { value: /^\s*\+?\d+\s*$/, message: '*must be a valid phone number' } },
};

/** The form for the user's own data. */
export function AccountSettings() {
  const styles = useStyles();
  const { colors } = useTheme();
  const dispatch = useAppDispatch();
  const me = useNewestMe();
  const shown = useMeShown();
  const handleHeaderScroll = useFadingTitle('Account Settings');
  const tell = (reason: string) => void showAlert(NOT_SAVED, reason);
  const onArrived = () => showDone('Your account was saved');
  const draft = useChange(ME, accountValues(me), { name: 'Your account', change: saveAccount, tell, onArrived });
  const form = useOpenForm(draft);
  // The form stays open after the answer, and the user may go on typing before that.
  const { control, handleSubmit, setFocus } = useDraftFields({ ...form, write: draft.write });
  useOnLeave(() => dispatch(discardDraft(ME)));

  const save = handleSubmit(() => form.send({ tell }));
  const country = useController({ control, name: 'countryCode' }).field;
  const gender = useController({ control, name: 'gender' }).field;
  const zone = useController({ control, name: 'timeZone' }).field;
  const upload = (picked: Parameters<typeof updateProfileImage>[0]) => void dispatch(updateProfileImage(picked));

  return (
    <PLKeyboardAvoidingView style={styles.page}>
      <ScrollView
        contentContainerStyle={styles.content}
        keyboardShouldPersistTaps="handled"
        onScroll={handleHeaderScroll}
        scrollEventThrottle={16}
      >
        <PageHeaderText style={styles.title}>Account Settings</PageHeaderText>
        <PickMenu isPhoto label="Change your picture" onPicked={upload} style={styles.picture}>
          <UserAvatar size={95} user={shown} />
          <View style={styles.pencil}>
            {shown.pic === me.pic ? (
              <GlyphIcon name="pencil" size={16} />
            ) : (
              <ActivityIndicator aria-label="Your picture is on its way" color={colors.text} />
            )}
          </View>
        </PickMenu>
        <FormTextInput
          autoComplete="given-name"
          control={control}
          name="firstName"
          onNext={() => setFocus('lastName')}
          placeholder="First Name"
          rules={rules.firstName}
        />
        <FormTextInput
          autoComplete="family-name"
          control={control}
          name="lastName"
          onNext={() => setFocus('emailAddress')}
          placeholder="Last Name"
          rules={rules.lastName}
        />
        <FormTextInput
          {...emailField}
          control={control}
          name="emailAddress"
          onNext={() => setFocus('mobileNumber')}
          rules={rules.emailAddress}
        />
        <View style={styles.phone}>
          <CountryField onChange={country.onChange} style={styles.country} value={country.value} />
          <FormTextInput
            control={control}
            inputMode="tel"
            name="mobileNumber"
            placeholder="Phone (Optional)"
            returnKeyType="next"
            rules={rules.mobileNumber}
            style={styles.number}
          />
        </View>
        <SelectField
          label="Gender"
          onChange={gender.onChange}
          options={genders}
          placeholder={{ value: 0, label: 'Select Gender' }}
          style={styles.choice}
          value={gender.value ?? undefined}
        />
        <SelectField
          label="Time zone"
          onChange={zone.onChange}
          options={timeZoneLabels}
          placeholder={{ value: '', label: 'Select TimeZone' }}
          style={styles.choice}
          value={zone.value}
        />
        <LinkRow onPress={() => dispatch(setIsPasswordResetBottomSheetOpen(true))} title="Reset Password" />
        <Button isLoading={form.isSending} label="Confirm" onPress={() => void save()} />
      </ScrollView>
      <PasswordSheet />
    </PLKeyboardAvoidingView>
  );
}

const saveAccount =
  (changed: Partial<AccountValues>): Operation =>
  async (dispatch, getState) => {
    const { id } = meOf(getState());
    // The whole record is sent, so it takes over what another phone has changed.
    const newest = await dispatch(fetchProfile(ME));
    if (newest.status === 'failed') return newest;
    const now = meOf(getState());
    // Somebody else may have signed in meanwhile.
    if (now.id !== id) return { status: 'dropped' };
    const { mobileNumber, emailAddress, ...others } = { ...accountValues(now), ...changed };
    const values = { ...others, emailAddress: emailAddress.trim(), mobileNumber: mobileNumber.trim() };
    return dispatch(updateProfile({ birth: now.birth ?? '', ...values, mobileNumber: values.mobileNumber || null }));
  };

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.page, flex: 1 },
  content: { gap: 8, paddingBottom: 64, paddingHorizontal: 16 },
  title: { marginLeft: 0 },
  picture: { alignSelf: 'center', marginBottom: 12 },
  pencil: {
    alignItems: 'center',
    backgroundColor: colors.control,
    borderRadius: radius.round,
    height: 32,
    justifyContent: 'center',
    position: 'absolute',
    right: 0,
    top: 0,
    width: 32,
  },
  phone: { flexDirection: 'row', gap: 10 },
  country: { height: 56, width: '32%' },
  number: { flex: 1 },
  // The same distance as between the texts, which have room for a message.
  choice: { marginBottom: 24 },
}));
