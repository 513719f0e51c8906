type Page<Params> = {
  /** Its path in a browser's address bar. */
  address?: string;
  /** Never set: carries the type of the parameters. */
  params?: Params;
};

const page = <Params extends object = Record<string, never>>(address?: string): Page<Params> => ({ address });

/**
 * Every page of the app with its parameters and its address, by stack. The name of a stack is its path from the menu
 * down. The first page of a stack lies beneath the others; pages without an address show that of the first one. If
 * several pages share an address, it opens the first of them.
 */
export const stacks = {
  'Tabs/WorkoutScreens': {
    WorkoutLanding: page('/'),
    Workouts: page('/workouts'),
    WorkoutEntry: page('/workouts'),
    WorkoutHistory: page('/workouts'),
    'Workout Calendar': page('/calendar'),
    ImportedIntegrations: page('/workouts'),
    ImportedDataSelection: page('/workouts'),
    HabitTracking: page(),
  },
  'Tabs/WorkoutScreens/HabitTracking': {
    HabitScreen: page('/habits'),
    HabitOnboardingOne: page(),
    HabitInfoScreen: page(),
  },
  'Tabs/FeedScreens': {
    Feed: page<{ reRender?: string }>('/feed'),
    CreatePostScreen: page(),
    SingleFeedPostScreen: page<{ postId: number }>(),
    EditPostScreen: page<{ postId: number }>(),
    MainFeedEditScreen: page<{ postId: number }>(),
    EditFeedPostCommentScreen: page<{ postId: number; commentId: number }>(),
    EditFeedPostCommentReplyScreen: page<{ postId: number; commentId: number; replyId: number }>(),
    GroupFilterModalScreen: page(),
    SelectGroupsModal: page(),
    SelectEditGroupsModal: page<{ postId: number }>(),
  },
  'Tabs/Leaderboard': {
    LeaderBoard: page('/leaderboard'),
    Exercises: page(),
  },
  'Tabs/ProgramLibraryScreens': {
    ProgramLibrary: page('/programs'),
    ProgramSessions: page(),
    ProgramDay: page(),
  },
  'Tabs/MessagingScreens': {
    Messaging: page<{ reRender?: string }>('/messages'),
    /** Without an id while its conversation is being created. */
    ConversationScreen: page<{ conversationId?: number }>(),
    SelectUsersScreen: page(),
    SelectRecipientTypeScreen: page(),
    ShowParticipantsScreen2: page<{ conversationId: number }>(),
    NotificationDetails: page<{ notificationId: number; accountCode: number }>(),
  },
  'Tabs/ProfileScreens': {
    Profile: page('/profile'),
    Settings: page<{ openPushNotificationsOnRender?: boolean }>('/settings'),
    'Account Settings': page('/settings/account'),
    'Delete Account': page(),
    Acknowledgements: page('/settings/acknowledgements'),
  },
  JournalScreens: {
    Journal: page<{ reRender?: string }>('/journal'),
    SingleJournalEntryScreen: page<{ entryId: number }>(),
    EditJournalEntryCommentScreen: page<{ entryId: number; commentId: number }>(),
  },
  MaxesScreens: {
    Maxes: page('/maxes'),
    MaxHistory: page<{ exerciseId: number; exerciseName: string }>(),
  },
  'Documents and Links': {
    Documents: page('/documents'),
    FolderDocuments: page<{ folderId: number | string; name: string }>(),
  },
  WearableStack: {
    Wearables: page('/wearables'),
    WearableOnboardingScreen: page(),
    WearableOnboardingScreen2: page(),
    DataSettingScreen: page(),
    WearableConnectedScreen: page(),
    HeartRateScreen: page(),
    HeartRateVariabilityScreen: page(),
    StepsScreen: page(),
    HoursSleptScreen: page(),
    CaloriesBurnedScreen: page(),
    ActiveEnergyBurnedScreen: page(),
  },
  BodyMapScreens: {
    BodyMapScreen: page('/body-map'),
    Tutorial: page(),
    SelectAthlete: page(),
  },
};

type Stacks = typeof stacks;
type StackOf = { [Path in StackPath as keyof Stacks[Path]]: Stacks[Path] };
export type StackPath = keyof Stacks;
export type PageName = keyof StackOf;
export type PageParams = {
  [Name in PageName]: StackOf[Name] extends Record<Name, Page<infer Params>> ? Params : never;
};
