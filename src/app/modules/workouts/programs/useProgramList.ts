import { type Options, useLoaded } from '@/shared/loading/useLoaded';
import { useAppSelector } from '@/store/hooks';

import { heldProgramList, loadProgramList, type ProgramList, programListPath } from './programLists';

/** A list for the current choice, loaded for the page that shows it. */
export const useProgramList = <List extends ProgramList>(list: List, options?: Options) =>
  useLoaded(heldProgramList(list), useAppSelector(programListPath(list)), loadProgramList(list), options);
