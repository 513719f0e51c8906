import { authedClient, readAnswer, readChanged } from '@/platform/http';
import { lastRequest } from '@/platform/lastRequest';
import { laidOver, needed, readAs, record, text } from '@/platform/schema';
import { wait, waitInFront } from '@/platform/wait';
import { discardDraft, sendDraft } from '@/shared/drafts/sendDraft';
import { showAlert } from '@/shared/feedback/alerts';
import { mediaForm } from '@/shared/media/mediaForm';
import type { PickedMedia } from '@/shared/media/pickMedia';
import { expectFile } from '@/shared/media/uploadMedia';
import { CurrentUser, UserSettings } from '@/shared/types';
import { afterChange } from '@/store/askAgainIfChanged';
import { CHANGE, inForm, writersKey } from '@/store/drafts';
import { loadFrom } from '@/store/loadFrom';
import { orAgain, orArrived } from '@/store/orArrived';
import type { RootState } from '@/store/rootReducer';
import { UNKNOWN_ERROR } from '@/store/serverFailure';
import { type AppThunk, serverOperation } from '@/store/serverOperation';

import { profileActions } from './actions';
import { ME, meOf, type NewPicture, PICTURE } from './me';

export const NOT_SAVED = 'Update profile failed';
/** Time (ms) for the press to end before the app changes its look. */
const SETTLING = 400;

export const getMe = async () => readAnswer(CurrentUser, await authedClient.get(ME));

/** The user after a change of these members, which has been made even if he can't be loaded now. */
export const getChanged = (getState: () => RootState, members: object) =>
  getMe().catch(() => laidOver(meOf(getState()), members) as CurrentUser);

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
    fallback: UNKNOWN_ERROR,
    request: ({ getState }) => {
      const change = async () => {
        const answer = await put(ME, update);
        const me = readChanged(CurrentUser, meOf(getState()), storedMembers(update), answer);
        await wait(SETTLING);
        return me;
      };
      return afterChange(ME, change, () => getChanged(getState, storedMembers(update)));
    },
  });

const PictureAnswer = record({ pic: needed(text) });

const sendPicture = (picked: PickedMedia) =>
  serverOperation({
    actions: profileActions.updateProfileImage,
    fallback: UNKNOWN_ERROR,
    request: async ({ getState, stopIfOver }) => {
      await expectFile(picked);
      const before = meOf(getState()).pic;
      const headers = { 'Content-Type': 'multipart/form-data' };
      const form = await mediaForm(picked, '');
      stopIfOver();
      const change = () =>
        orArrived(
          async () => {
            const answer = await authedClient.post('/me/profileimage', form, { headers });
            const pic = readAs(PictureAnswer, answer.data);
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

/** Sends a new picture, which shows while it is on its way. If that fails, the user is told, and has to choose it again. */
export const updateProfileImage =
  (picked: PickedMedia): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (picked.type === 'video') {
      await showAlert('Error', 'You attempted to upload a video. Please select an image instead.');
      return;
    }
    const { status } = await dispatch(
      sendDraft<NewPicture>({
        writer: getState().auth.data.currentUser,
        draftKey: PICTURE,
        draft: { id: CHANGE, values: { picked } },
        sender: { change: () => sendPicture(picked) },
        tell: (reason) => void showAlert(NOT_SAVED, reason),
      }),
    );
    if (status === 'failed') dispatch(discardDraft(PICTURE));
  };

/** Sends the picture that a sign-out or the end of the app has stopped. */
export const sendStoppedPicture: AppThunk = (dispatch, getState) => {
  const key = writersKey(getState().auth.data.currentUser, PICTURE);
  const stopped = inForm(getState().drafts[key])?.values as NewPicture | undefined;
  if (stopped) void dispatch(updateProfileImage(stopped.picked));
};

const COMMUNICATION = ['coachEmails', 'feedPrPosts', 'textMessages', 'workoutEmails'] as const;
export type CommunicationSettings = Record<(typeof COMMUNICATION)[number], boolean>;
export const communicationSettings = ({ userSettings }: Partial<CurrentUser>) =>
  Object.fromEntries(COMMUNICATION.map((name) => [name, Boolean(userSettings?.[name])])) as CommunicationSettings;

/** Time (ms) for the newest settings to load. */
const LONGEST = 30_000;

export const updateCommunicationSettings = (changed: Partial<CommunicationSettings>) =>
  serverOperation({
    actions: profileActions.updateCommunicationSettings,
    place: 'communication',
    ifRunning: 'wait',
    fallback: UNKNOWN_ERROR,
    request: async ({ getState, stopIfOver }) => {
      // All four are sent, so those that another phone has switched come first. An app that is left may not come back: it
      // does not wait for them.
      const newest = await Promise.race([getMe().catch(() => undefined), waitInFront(LONGEST)]);
      stopIfOver();
      const settings = { ...communicationSettings(newest ?? meOf(getState())), ...changed };
      const change = async () => {
        const answer = await put('/me/settings', settings);
        return readChanged(UserSettings, meOf(getState()).userSettings, settings, answer);
      };
      const userSettings = await afterChange(ME, change, async () => {
        const { userSettings } = await getChanged(getState, { userSettings: settings });
        return userSettings;
      });
      return { ...(meOf(getState()) as CurrentUser), userSettings };
    },
  });
