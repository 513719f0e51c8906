import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { Keyboard } from 'react-native';

import { DoneButton } from '@/shared/navigation/DoneButton';
import { HeaderLeftMenu } from '@/shared/navigation/HeaderLeftMenu';
import { stackOptions } from '@/shared/navigation/StackHeader';
import { useFadingTitle } from '@/shared/navigation/useFadingTitle';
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

const Feed = plainPage('Feed');
const CreatePostScreen = plainPage('Create Post');
const EditPostScreen = plainPage('Edit Post');
const MainFeedEditScreen = plainPage('Edit Post');
const EditCommentScreen = plainPage('Edit Comment');
const EditReplyScreen = plainPage('Edit Reply');
const GroupFilterModalScreen = plainPage('Groups');
const SelectGroupsModal2 = plainPage('Groups');
const SelectEditGroupsModal = plainPage('Groups');
const SingleFeedPostScreen = plainPage('Post');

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

const groupChoice = ({ navigation }: { navigation: { goBack: () => void } }) => {
  const finish = () => {
    navigation.goBack();
    Keyboard.dismiss();
  };
  return { title: 'Select Groups', headerRight: () => <DoneButton onPress={finish} /> };
};

const Stack = createNativeStackNavigator();

/** The feed, its posts and the forms that write them. */
export function FeedScreens() {
  const fadingTitle = useFadingTitle('FeedScreens');
  return (
    <Stack.Navigator screenOptions={{ ...stackOptions, title: '' }}>
      <Stack.Screen
        name="Feed"
        component={Feed}
        options={({ navigation }) => ({
          headerLeft: () => <HeaderLeftMenu navigation={navigation} />,
          headerTitle: fadingTitle('Feed'),
          headerRight: () => <FeedHeaderRightMenu />,
        })}
      />
      <Stack.Screen
        name="CreatePostScreen"
        component={CreatePostScreen}
        options={{ headerLeft: () => <FormCloseButton clear={clearNewPost} /> }}
      />
      <Stack.Screen
        name="SingleFeedPostScreen"
        component={SingleFeedPostScreen}
        options={{ headerLeft: () => <PostBackButton /> }}
      />
      <Stack.Group screenOptions={{ animation: 'slide_from_bottom' }}>
        <Stack.Screen
          name="EditPostScreen"
          component={EditPostScreen}
          options={{ headerLeft: () => <FormCloseButton clear={clearEditedPost} isOverPost /> }}
        />
        <Stack.Screen
          name="MainFeedEditScreen"
          component={MainFeedEditScreen}
          options={{ headerLeft: () => <FormCloseButton clear={clearEditedPost} /> }}
        />
        <Stack.Screen
          name="EditFeedPostCommentScreen"
          component={EditCommentScreen}
          options={{ headerLeft: () => <FormCloseButton clear={clearEditedComment} isOverPost /> }}
        />
        <Stack.Screen
          name="EditFeedPostCommentReplyScreen"
          component={EditReplyScreen}
          options={{ headerLeft: () => <FormCloseButton clear={clearEditedReply} isOverPost /> }}
        />
        <Stack.Screen
          name="GroupFilterModalScreen"
          component={GroupFilterModalScreen}
          options={{ title: 'Filter Groups', headerRight: () => <FilterDoneButton /> }}
        />
        <Stack.Screen name="SelectGroupsModal" component={SelectGroupsModal2} options={groupChoice} />
        <Stack.Screen name="SelectEditGroupsModal" component={SelectEditGroupsModal} options={groupChoice} />
      </Stack.Group>
    </Stack.Navigator>
  );
}
