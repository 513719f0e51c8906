import { Keyboard } from 'react-native';

import { CloseButton } from '@/shared/navigation/CloseButton';
import { DoneButton } from '@/shared/navigation/DoneButton';
import { HeaderLeftMenu } from '@/shared/navigation/HeaderLeftMenu';
import { nativeStack } from '@/shared/navigation/nativeStack';
import { navigationRef } from '@/shared/navigation/navigationRef';

import { FeedHeaderRightMenu } from './FeedHeaderRightMenu';
import { EditFeedComment } from './screens/EditFeedComment';
import { Feed } from './screens/Feed';
import { ChangedPostGroups, FilterGroups, NewPostGroups } from './screens/GroupChoice';
import { CreatePost, EditPost } from './screens/PostForms';
import { SingleFeedPost } from './screens/SingleFeedPost';

function leave() {
  Keyboard.dismiss();
  navigationRef.goBack();
}

const fromBelow = { animation: 'slide_from_bottom' } as const;
const form = { ...fromBelow, headerLeft: () => <CloseButton onPress={leave} /> };
const groups = { ...fromBelow, headerLeft: () => null, headerRight: () => <DoneButton onPress={leave} /> };

/** The feed, its posts and the forms that write them. */
export const FeedScreens = nativeStack('Tabs/FeedScreens', {
  Feed: {
    component: Feed,
    headerLeft: () => <HeaderLeftMenu />,
    headerRight: () => <FeedHeaderRightMenu />,
  },
  CreatePostScreen: { ...form, animation: 'default', component: CreatePost },
  SingleFeedPostScreen: { component: SingleFeedPost },
  EditPostScreen: { ...form, component: EditPost },
  MainFeedEditScreen: { ...form, component: EditPost },
  EditFeedPostCommentScreen: { ...form, component: EditFeedComment },
  EditFeedPostCommentReplyScreen: { ...form, component: EditFeedComment },
  GroupFilterModalScreen: { ...groups, component: FilterGroups, title: 'Filter Groups' },
  SelectGroupsModal: { ...groups, component: NewPostGroups, title: 'Select Groups' },
  SelectEditGroupsModal: { ...groups, component: ChangedPostGroups, title: 'Select Groups' },
});
