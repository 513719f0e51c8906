import { CreateSheet } from './conversations/CreateSheet';
import { FilterSheet } from './notifications/FilterSheet';

/** The sheets of the hub. */
export const MessagingSheets = () => (
  <>
    <CreateSheet />
    <FilterSheet />
  </>
);
