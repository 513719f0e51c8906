import { authedClient, readAnswer, readChanged } from '@/platform/http';
import { lastRequest } from '@/platform/lastRequest';
import { needed, readAs, record, text } from '@/platform/schema';
import { wait } from '@/platform/wait';
import { showAlert } from '@/shared/feedback/alerts';
import { telling } from '@/shared/feedback/telling';
import { mediaForm } from '@/shared/media/mediaForm';
import type { PickedMedia } from '@/shared/media/pickMedia';
import { CurrentUser, UserSettings } from '@/shared/types';
import { afterChange } from '@/store/askAgainIfChanged';
import { loadFrom } from '@/store/loadFrom';
import { orAgain, orArrived } from '@/store/orArrived';
import { type AppThunk, serverOperation } from '@/store/serverOperation';

import { profileActions, setChosenPicture } from './actions';
import { ME, meOf } from './me';

const UNKNOWN = 'An Unknown Error Occurred';
export const NOT_SAVED = 'Update profile failed';
/** Time (ms) for the press to end before the app changes its look. */
const SETTLING = 400;

const getMe = async () => readAnswer(CurrentUser, await authedClient.get(ME));

export const fetchProfile = (path: string) => loadFrom(profileActions.fetchProfile, path);

/** Sent again after a lost answer, as it does no harm to arrive twice. */
const put = (path: string, body: object) => orAgain(() => authedClient.put(path, body, lastRequest));

export type ProfileUpdate = Partial<{
  birth: string;
  countryCode: string;
  emailAddress: string;
  firstName: string;
  gender: number | null;
  lastName: string;
  mobileNumber: string | null;
  timeZone: string;
  userSkin: { darknessMode: boolean };
  userSettings: { workoutScreenAlwaysOn: boolean };
  password: string;
}>;

/** The changes as members of the user's record, some of which have other names. The password is not in it. */
const storedMembers = (update: ProfileUpdate) => ({
  birth: update.birth,
  email: update.emailAddress,
  first: update.firstName,
  gender: update.gender,
  last: update.lastName,
  phone: update.mobileNumber === null ? '0' : update.mobileNumber,
  phoneCountryCode: update.countryCode,
  userTimeZone: update.timeZone,
  userSkin: update.userSkin,
  userSettings: update.userSettings,
});

/** Saves a part of the user's record. */
export const updateProfile = (update: ProfileUpdate) =>
  serverOperation({
    actions: profileActions.updateProfile,
    place: 'profile',
    ifRunning: 'wait',
    fallback: UNKNOWN,
    request: ({ getState }) => {
      const change = async () => {
        const answer = await put(ME, update);
        const me = readChanged(CurrentUser, meOf(getState()), storedMembers(update), answer);
        await wait(SETTLING);
        return me;
      };
      return afterChange(ME, change, getMe);
    },
  });

const NewPicture = record({ pic: needed(text) });

const sendPicture = (picked: PickedMedia) =>
  serverOperation({
    actions: profileActions.updateProfileImage,
    place: 'picture',
    ifRunning: 'wait',
    fallback: UNKNOWN,
    request: async ({ getState }) => {
      const before = meOf(getState()).pic;
      const headers = { 'Content-Type': 'multipart/form-data' };
      const form = await mediaForm(picked, picked.title ?? '');
      const change = () =>
        orArrived(
          async () => {
            const answer = await authedClient.post('/me/profileimage', form, { headers });
            const pic = readAs(NewPicture, answer.data);
            return pic ? readChanged(CurrentUser, meOf(getState()), pic, answer) : getMe();
          },
          async () => {
            const me = await getMe();
            return me.pic === before ? undefined : me;
          },
        );
      return afterChange(ME, change, getMe);
    },
  });

/** Shows the picture while it is on its way. */
export const updateProfileImage =
  (picked: PickedMedia): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (picked.type === 'video') {
      await showAlert('Error', 'You attempted to upload a video. Please select an image instead.');
      return;
    }
    dispatch(setChosenPicture(picked.filePath));
    await dispatch(telling(sendPicture(picked), NOT_SAVED));
    if (getState().profile.data.chosenPicture === picked.filePath) dispatch(setChosenPicture(undefined));
  };

export type CommunicationSettings = Record<'coachEmails' | 'feedPrPosts' | 'textMessages' | 'workoutEmails', boolean>;

export const updateCommunicationSettings = (settings: CommunicationSettings) =>
  serverOperation({
    actions: profileActions.updateCommunicationSettings,
    place: 'communication',
    ifRunning: 'wait',
    fallback: UNKNOWN,
    request: async ({ getState }) => {
      const change = async () => {
        const answer = await put('/me/settings', settings);
        return readChanged(UserSettings, meOf(getState()).userSettings, settings, answer);
      };
      const userSettings = await afterChange(ME, change, async () => (await getMe()).userSettings);
      return { ...(meOf(getState()) as CurrentUser), userSettings };
    },
  });

const linkOf = { google: 'google', apple: 'appleAuthEnabled' } as const;
export type Provider = keyof typeof linkOf;

/** Links the token's Google or Apple account, or unlinks it without a token. */
export const linkAccount = (provider: Provider, token?: string) =>
  serverOperation({
    actions: profileActions.linkAccount,
    fallback: UNKNOWN,
    request: async ({ getState }) => {
      const link = linkOf[provider];
      const isWanted = Boolean(token);
      const body = provider === 'google' ? { googleId: token } : { appleCode: token };
      await orArrived<unknown>(
        () => authedClient.post(`/me/auth/${provider}/${token ? 'connect' : 'disconnect'}`, token ? body : undefined),
        async () => (Boolean((await getMe()).userSettings[link]) === isWanted ? true : undefined),
      );
      // The change has been made, even if the user can't be loaded now.
      const held = meOf(getState()) as CurrentUser;
      return getMe().catch(() => ({ ...held, userSettings: { ...held.userSettings, [link]: isWanted } }));
    },
  });
