import type { JournalCommentRequest, JournalEntryRequest } from '@/modules/journal/types';
import type { BatchResult, MediaItem } from '@/shared/types';

import { expectBody, flag, idList, number, optional, text } from '../body';
import type { Data } from '../data';
import { dayOf } from '../dates';
import { notify } from '../notify';
import { membershipIn, type Person } from '../people';
import { refuse } from '../refusal';
import { route, type SignedInRequest } from '../router';
import { shownComment, shownEntry } from '../shownEntry';
import { newEntry, type StoredEntry } from './journal.demo';
import { flat } from './training';

const PAGE = 50;

type Asked = Pick<SignedInRequest, 'user' | 'organisation' | 'query' | 'data'>;

const isCoach = ({ user, organisation }: Pick<Asked, 'user' | 'organisation'>) =>
  membershipIn(organisation.accountCode, user)?.admin === 1;

/** A private entry is for its writer alone. */
const mayRead = (entry: StoredEntry, user: Person) => !entry.private || entry.writerId === user.id;
const isLinked = (entry: StoredEntry) => Boolean(entry.associatedWorkoutAssignedId || entry.associatedSaveDataId);

function exerciseOf(entry: StoredEntry, data: Data) {
  const person = data.people.find(({ id }) => id === entry.userId);
  if (!person || !isLinked(entry)) return undefined;
  const days = entry.associatedWorkoutAssignedId
    ? data.workouts(person, entry.accountCode)
    : data.programs(person, entry.accountCode).flatMap((program) => program.days);
  const itemId = entry.associatedWorkoutAssignedId ?? entry.associatedSaveDataId;
  return days.flatMap(({ items }) => flat(items)).find(({ id }) => id === itemId)?.exercise?.id;
}

/** A page of those entries of the organisation that the filters let through. */
function page(isMeant: (entry: StoredEntry) => boolean, { user, organisation, query, data }: Asked) {
  const number = (name: string) => (query.has(name) ? Number(query.get(name)) : undefined);
  const exerciseId = number('exerciseId');
  const members = data.groups.find(({ id }) => id === number('groupId'))?.memberIds;
  const passes = (entry: StoredEntry) =>
    entry.accountCode === organisation.accountCode &&
    isMeant(entry) &&
    entry.day >= (query.get('dateRangeStart') ?? '') &&
    entry.day <= (query.get('dateRangeEnd') ?? '9') &&
    (exerciseId === undefined || exerciseOf(entry, data) === exerciseId) &&
    (query.get('mediaOnly') !== 'true' || entry.media.length > 0) &&
    (!members || members.includes(entry.userId));
  const start = (Number(query.get('page') ?? 1) - 1) * PAGE;
  return data.journal
    .filter(passes)
    .slice(start, start + PAGE)
    .map((entry) => shownEntry(entry, data, user));
}

type Named = Asked & { params: { id: number } };

/** One that the asking user may read: an athlete only in his own journal. */
function find(asked: Named, id = asked.params.id) {
  const { user, organisation, data } = asked;
  const entry = data.journal.find((one) => one.id === id && one.accountCode === organisation.accountCode);
  const isOpen = entry && mayRead(entry, user) && (entry.userId === user.id || isCoach(asked));
  return isOpen ? entry : refuse(404, 'No such entry');
}

const mediaOf = (ids: number[], data: Data): MediaItem[] =>
  ids.map((id) => data.media.find((medium) => medium.id === id) ?? refuse(400, 'No such medium'));

const idOrNone = optional((value): value is number | null => value === null || number(value));

const expectEntry = (body: unknown) =>
  expectBody<JournalEntryRequest>(body, {
    title: optional(text),
    body: optional(text),
    media: optional(idList),
    private: optional(flag),
    dateAssigned: optional((value): value is string | null => value === null || text(value)),
    userId: optional((value): value is number | '' => value === '' || number(value)),
    associatedWorkoutAssignedId: idOrNone,
    associatedDayBasedWorkoutId: idOrNone,
    associatedDayBasedDayNum: idOrNone,
    associatedSaveDataId: idOrNone,
  });

function change(entry: StoredEntry, request: JournalEntryRequest, data: Data) {
  if (request.title !== undefined) entry.title = request.title || 'Journal Entry';
  if (request.body !== undefined) entry.body = request.body;
  if (request.media) entry.media = mediaOf(request.media, data);
  if (request.private !== undefined) entry.private = request.private;
  if (request.dateAssigned) entry.day = request.dateAssigned;
}

const about = ({ accountCode, userId, id }: StoredEntry, title: string, body: string) => ({
  accountCode,
  title,
  body,
  actionButtonText: 'View Entry',
  link: `journal/${accountCode}/users/${userId}/entries/${id}`,
});

function create(userId: number, { body, user, organisation, data, service }: SignedInRequest) {
  const request = expectEntry(body);
  const entry = newEntry({
    id: ++data.lastId,
    accountCode: organisation.accountCode,
    userId,
    writerId: user.id,
    day: dayOf(data.clock(), user.userTimeZone || organisation.settings.timeZone),
    title: 'Journal Entry',
    body: '',
    associatedWorkoutAssignedId: request.associatedWorkoutAssignedId ?? null,
    associatedSaveDataId: request.associatedSaveDataId ?? null,
  });
  change(entry, request, data);
  data.journal.unshift(entry);
  const told = about(entry, `${user.first} ${user.last} wrote in your journal`, entry.title);
  if (!entry.private) notify(userId, 'journalNote', told, { user, data, service });
  return shownEntry(entry, data, user);
}

const update = (asked: Named & { body: unknown }) => {
  const entry = find(asked);
  // The entry of a workout item belongs to its athlete and to the coaches.
  if (entry.writerId !== asked.user.id && !isLinked(entry)) refuse(403, 'Only its writer may change an entry');
  change(entry, expectEntry(asked.body), asked.data);
  return shownEntry(entry, asked.data, asked.user);
};

const expectComment = (body: unknown) =>
  expectBody<JournalCommentRequest>(body, { commentText: text, mediaId: idOrNone, userId: optional(number) });

type OfComment = Omit<Named, 'params'> & { params: { entryId: number; commentId: number }; body: unknown };

function findComment({ params, ...asked }: OfComment) {
  const entry = find({ ...asked, params: { id: params.entryId } });
  const comment = entry.comments.find(({ id }) => id === params.commentId) ?? refuse(404, 'No such comment');
  return { entry, comment };
}

const comments = (['/me/accounts/:acc', '/accounts/:acc'] as const).flatMap((account) => {
  const entries = `${account}/journals/entries/:entryId/comments` as const;
  return [
    route('POST', entries, ({ params, body, ...asked }) => {
      const entry = find({ ...asked, params: { id: params.entryId } });
      const { commentText, mediaId } = expectComment(body);
      const { user, data } = asked;
      const medium = (mediaId && mediaOf([mediaId], data)[0]) || null;
      if (!commentText && !medium) refuse(400, 'A comment needs a text or a picture');
      const comment = { id: ++data.lastId, userId: user.id, text: commentText, medium, at: data.clock() };
      entry.comments.unshift(comment);
      for (const userId of new Set([entry.userId, entry.writerId])) {
        notify(userId, 'journalComment', about(entry, `${user.first} ${user.last} commented`, commentText), asked);
      }
      return shownComment(comment, entry, data, user);
    }),

    route('PUT', `${entries}/:commentId`, (asked) => {
      const { entry, comment } = findComment(asked);
      const { user, data } = asked;
      if (comment.userId !== user.id) refuse(403, 'Only its writer may change a comment');
      const { commentText, mediaId } = expectComment(asked.body);
      comment.text = commentText;
      if (mediaId !== undefined) comment.medium = (mediaId && mediaOf([mediaId], data)[0]) || null;
      return shownComment(comment, entry, data, user);
    }),

    route('PATCH', `${entries}/:commentId/delete`, (asked) => {
      const { entry, comment } = findComment(asked);
      if (comment.userId !== asked.user.id && !isCoach(asked)) refuse(403, 'This comment is not yours');
      entry.comments = entry.comments.filter((one) => one !== comment);
    }),
  ];
});

export const journal = [
  route('GET', '/me/accounts/:acc/journals/entries', (asked) =>
    page((entry) => entry.userId === asked.user.id && mayRead(entry, asked.user), asked),
  ),

  /** Of one athlete, or of all of them: there the private ones are still among the rows. */
  route('GET', '/accounts/:acc/journals/entries', (asked) => {
    const { query, data, organisation, user } = asked;
    const athletes = new Set(
      data.people.filter((one) => membershipIn(organisation.accountCode, one)?.admin === 0).map(({ id }) => id),
    );
    const userId = Number(query.get('userId'));
    return page(
      userId ? (entry) => entry.userId === userId && mayRead(entry, user) : (entry) => athletes.has(entry.userId),
      asked,
    );
  }),

  route('GET', '/me/accounts/:acc/journals/entries/:id', (asked) => {
    const entry = find(asked);
    return entry.userId === asked.user.id ? shownEntry(entry, asked.data, asked.user) : refuse(404, 'No such entry');
  }),
  route('GET', '/accounts/:acc/journals/entries/:id', (asked) => shownEntry(find(asked), asked.data, asked.user)),

  route('POST', '/me/accounts/:acc/journals/entries', (asked) => create(asked.user.id, asked)),
  route('POST', '/accounts/:acc/journals/entries', (asked) => {
    const { userId } = expectEntry(asked.body);
    const athlete = asked.data.people.find(
      (one) => one.id === userId && membershipIn(asked.organisation.accountCode, one),
    );
    return create(athlete?.id ?? refuse(400, 'No such athlete'), asked);
  }),

  route('PUT', '/me/accounts/:acc/journals/entries/:id', update),
  route('PUT', '/accounts/:acc/journals/entries/:id', update),

  route('PATCH', '/me/accounts/:acc/journals/entries/delete', ({ body, user, organisation, data }): BatchResult => {
    const { journalEntryIds } = expectBody(body, { journalEntryIds: idList });
    const isOwn = (id: number) =>
      data.journal.some(
        (entry) => entry.id === id && entry.writerId === user.id && entry.accountCode === organisation.accountCode,
      );
    const successful = journalEntryIds.filter(isOwn);
    data.journal = data.journal.filter(({ id }) => !successful.includes(id));
    const refused = journalEntryIds.filter((id) => !successful.includes(id));
    return { successful, errors: refused.map((id) => ({ message: `Entry ${id} is not yours` })) };
  }),

  ...comments,
];
