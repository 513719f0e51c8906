import type { CurrentUser } from '@/shared/types';

/** The service's types of recipients. Those of the first three are chosen one by one. */
export const recipientTypes = {
  Users: 1,
  Groups: 2,
  Calendars: 3,
  'All Athletes': 4,
  'All Coaches': 5,
  'All Users': 6,
};

export type RecipientType = keyof typeof recipientTypes;
type ListedType = 'Users' | 'Groups' | 'Calendars';

const all = Object.keys(recipientTypes) as RecipientType[];

export const isListed = (type: RecipientType | ''): type is ListedType => type !== '' && recipientTypes[type] <= 3;

export const typesFor = ({ admin, fullUserAccess }: Partial<CurrentUser>) =>
  all.slice(0, admin ? (fullUserAccess ? 6 : 3) : 1);
