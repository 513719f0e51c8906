import type { UnknownAction } from '@reduxjs/toolkit';
import type { ReactElement } from 'react';
import { Keyboard } from 'react-native';

import { DoneButton } from '@/shared/navigation/DoneButton';
import { HeaderLeftMenu } from '@/shared/navigation/HeaderLeftMenu';
import { nativeStack } from '@/shared/navigation/nativeStack';
import { navigationRef } from '@/shared/navigation/navigationRef';
import { plainPage } from '@/shared/ui/PlainPage';

import {
  setEditFeedPostComment,
  setHasEditGroupsBeenEdited,
  setIsPinSelectModalActive,
  setSelectedFeedPostGroupsRedux,
  setSelectedGroupsRedux,
  setSelectedPin,
  setUploadMediaNull,
  setWasEditMediaNixed,
} from './actions';
import { FeedHeaderRightMenu } from './FeedHeaderRightMenu';
import { FilterDoneButton } from './FilterDoneButton';
import { FormCloseButton } from './FormCloseButton';
import { PostBackButton } from './PostBackButton';

const clearNewPost = [
  setUploadMediaNull(),
  setSelectedPin(null),
  setSelectedFeedPostGroupsRedux({}),
  setIsPinSelectModalActive(false),
];
const clearEditedPost = [
  setSelectedPin(null),
  setSelectedGroupsRedux({}),
  setHasEditGroupsBeenEdited(false),
  setUploadMediaNull(),
  setWasEditMediaNixed(false),
  setIsPinSelectModalActive(false),
];
const clearEditedReply = [setSelectedPin(null), setUploadMediaNull(), setWasEditMediaNixed(false)];
const clearEditedComment = [...clearEditedReply, setEditFeedPostComment({}, {})];

function finishChoice() {
  navigationRef.goBack();
  Keyboard.dismiss();
}

const form = (title: string, clear: UnknownAction[], isOverPost = false) => ({
  component: plainPage(title),
  animation: 'slide_from_bottom' as const,
  headerLeft: () => <FormCloseButton clear={clear} isOverPost={isOverPost} />,
});
const groups = (title: string, headerRight: () => ReactElement) => ({
  component: plainPage('Groups'),
  title,
  animation: 'slide_from_bottom' as const,
  headerLeft: () => null,
  headerRight,
});
const chosenGroups = groups('Select Groups', () => <DoneButton onPress={finishChoice} />);

/** The feed, its posts and the forms that write them. */
export const FeedScreens = nativeStack('Tabs/FeedScreens', {
  Feed: {
    component: plainPage('Feed'),
    headerLeft: () => <HeaderLeftMenu />,
    headerRight: () => <FeedHeaderRightMenu />,
  },
  CreatePostScreen: { ...form('Create Post', clearNewPost), animation: 'default' },
  SingleFeedPostScreen: { component: plainPage('Post'), headerLeft: () => <PostBackButton /> },
  EditPostScreen: form('Edit Post', clearEditedPost, true),
  MainFeedEditScreen: form('Edit Post', clearEditedPost),
  EditFeedPostCommentScreen: form('Edit Comment', clearEditedComment, true),
  EditFeedPostCommentReplyScreen: form('Edit Reply', clearEditedReply, true),
  GroupFilterModalScreen: groups('Filter Groups', () => <FilterDoneButton />),
  SelectGroupsModal: chosenGroups,
  SelectEditGroupsModal: chosenGroups,
});
