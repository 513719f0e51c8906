import { authedClient, recordOf } from '@/platform/http';
import { wait } from '@/platform/wait';
import { showAlert } from '@/shared/feedback/alerts';
import { mediaForm } from '@/shared/media/mediaForm';
import type { PickedMedia } from '@/shared/media/pickMedia';
import type { CurrentUser, UserSettings } from '@/shared/types';
import { afterChange } from '@/store/newest';
import { orArrived } from '@/store/orArrived';
import { type AppThunk, type Outcome, serverOperation } from '@/store/serverOperation';

import { profileActions } from './actions';

const UNKNOWN = 'An Unknown Error Occurred';
/** The app changes its look when the press that asked for it is over. */
const SETTLING = 400;

const ME = '/me';
const getMe = async () => recordOf(await authedClient.get<CurrentUser>(ME), 'id', 'userSettings');

export const fetchProfile = () => serverOperation({ actions: profileActions.fetchProfile, of: ME, request: getMe });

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

/** Saves a part of the user's record. `isSaved` knows it again, should the answer get lost. A failure is told. */
export const updateProfile =
  (
    update: ProfileUpdate,
    isSaved: (me: CurrentUser) => boolean = () => false,
  ): AppThunk<Promise<Outcome<CurrentUser>>> =>
  async (dispatch) => {
    const outcome = await dispatch(
      serverOperation({
        actions: profileActions.updateProfile,
        place: 'profile',
        ifRunning: 'wait',
        request: () => {
          const change = async () => {
            const me = await orArrived(
              async () => recordOf(await authedClient.put<CurrentUser>(ME, update), 'id', 'userSettings'),
              async () => {
                const held = await getMe();
                return isSaved(held) ? held : undefined;
              },
            );
            await wait(SETTLING);
            return me;
          };
          return afterChange(ME, change, getMe);
        },
      }),
    );
    if (outcome.status === 'failed') void showAlert('Update profile failed', outcome.failure.reason || UNKNOWN);
    return outcome;
  };

export const updateProfileImage =
  (picked: PickedMedia): AppThunk<Promise<void>> =>
  async (dispatch) => {
    if (picked.type === 'video') {
      await showAlert('Error', 'You attempted to upload a video. Please select an image instead.');
      return;
    }
    const outcome = await dispatch(
      serverOperation({
        actions: profileActions.updateProfileImage,
        place: 'picture',
        ifRunning: 'wait',
        request: async () => {
          const headers = { 'Content-Type': 'multipart/form-data' };
          const form = await mediaForm(picked, picked.title ?? '');
          const change = async () =>
            recordOf(await authedClient.post<CurrentUser>('/me/profileimage', form, { headers }), 'id');
          return afterChange(ME, change, getMe);
        },
      }),
    );
    if (outcome.status === 'failed') void showAlert('Update profile failed', outcome.failure.reason || UNKNOWN);
  };

export type CommunicationSettings = Record<'coachEmails' | 'feedPrPosts' | 'textMessages' | 'workoutEmails', boolean>;

export const updateCommunicationSettings =
  (settings: CommunicationSettings): AppThunk<Promise<Outcome<UserSettings>>> =>
  async (dispatch) => {
    const isSaved = (held: UserSettings) =>
      Object.entries(settings).every(([name, isOn]) => Boolean(held[name as keyof CommunicationSettings]) === isOn);
    const outcome = await dispatch(
      serverOperation({
        actions: profileActions.updateCommunicationSettings,
        place: 'communication',
        ifRunning: 'wait',
        request: () => {
          const ask = async () => (await getMe()).userSettings;
          const change = () =>
            orArrived(
              async () => recordOf(await authedClient.put<UserSettings>('/me/settings', settings)),
              async () => {
                const held = await ask();
                return isSaved(held) ? held : undefined;
              },
            );
          return afterChange(ME, change, ask);
        },
      }),
    );
    if (outcome.status === 'failed') void showAlert('Error', outcome.failure.reason || UNKNOWN);
    return outcome;
  };

type Provider = 'google' | 'apple';

/** Links the account of another service, or with no token ends that. The user's record tells how it stands then. */
export const linkAccount =
  (provider: Provider, token?: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const body = provider === 'google' ? { googleId: token } : { appleCode: token };
    const outcome = await dispatch(
      serverOperation({
        actions: profileActions.linkAccount,
        request: async () => {
          await authedClient.post(`/me/auth/${provider}/${token ? 'connect' : 'disconnect'}`, token ? body : undefined);
          return getMe();
        },
      }),
    );
    if (outcome.status === 'failed') void showAlert('An Error Occurred', outcome.failure.reason || UNKNOWN);
  };
