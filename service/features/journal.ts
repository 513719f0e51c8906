import type { Data } from '../data';
import { refuse } from '../refusal';
import { route } from '../router';
import { shownEntry } from '../shownEntry';
import type { StoredEntry } from './journal.demo';

const shown = (entry: StoredEntry | undefined, data: Data) =>
  entry ? shownEntry(entry, data) : refuse(404, 'No such entry');

const find = (data: Data, accountCode: number, id: number) =>
  data.journal.find((entry) => entry.accountCode === accountCode && entry.id === id);

export const journal = [
  route('GET', '/me/accounts/:acc/journals/entries/:id', ({ params, user, data }) => {
    const entry = find(data, params.acc, params.id);
    return shown(entry?.userId === user.id ? entry : undefined, data);
  }),

  route('GET', '/accounts/:acc/journals/entries/:id', ({ params, data }) =>
    shown(find(data, params.acc, params.id), data),
  ),
];
