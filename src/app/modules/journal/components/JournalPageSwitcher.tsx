import { useState } from 'react';

import { FullScreenModal } from '@/shared/feedback/FullScreenModal';
import { useAthletes } from '@/shared/state/useAthletes';
import type { UserSummary } from '@/shared/types';
import { initial } from '@/shared/ui/lists/choices';
import { PickList } from '@/shared/ui/lists/PickList';
import { Tabs } from '@/shared/ui/Tabs';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { type JournalPage, setCurrentPage } from '../actions';
import { journalQuestion } from '../journalQuestion';
import { fetchJournalEntries } from '../operations';

/** "Mary Ann Smith" is "M. Smith". */
export const shortName = (name: string) => `${initial(name)}. ${name.split(' ').at(-1)}`;

/** Lets coaches choose whose entries show. */
export function JournalPageSwitcher({ onChosenAgain }: { onChosenAgain: () => void }) {
  const dispatch = useAppDispatch();
  const page = useAppSelector(({ journal }) => journal.data.currentPage);
  const unfiltered = useAppSelector((state) => journalQuestion(state, {}));
  const athletes = useAthletes();
  const [isChoosing, setChoosing] = useState(false);
  const [search, setSearch] = useState('');

  const athlete = typeof page === 'object' ? page : undefined;
  const show = (next: JournalPage) => {
    if (next === page) onChosenAgain();
    else dispatch(setCurrentPage(next));
  };
  const choose = ({ id, first, last }: UserSummary) => {
    setChoosing(false);
    dispatch(setCurrentPage({ athleteId: id, athleteName: `${first} ${last}` }));
    if (id !== athlete?.athleteId) return;
    void dispatch(fetchJournalEntries(unfiltered));
    onChosenAgain();
  };
  return (
    <>
      <Tabs
        chosen={athlete ? 'Athlete' : (page as 'My Journal' | 'All Athletes')}
        onChoose={(tab) => (tab === 'Athlete' ? setChoosing(true) : show(tab))}
        tabs={[
          { value: 'My Journal', label: 'My Journal' },
          { value: 'Athlete', label: athlete ? shortName(athlete.athleteName) : 'Athlete', hasChoice: true },
          { value: 'All Athletes', label: 'All Athletes' },
        ]}
      />
      <FullScreenModal isOpen={isChoosing} onClose={() => setChoosing(false)} title="Select An Athlete's Journal">
        <PickList
          {...athletes}
          chosenId={athlete?.athleteId}
          hasPicture
          onPick={choose}
          onSearch={setSearch}
          placeholder="Search athlete by name"
          search={search}
        />
      </FullScreenModal>
    </>
  );
}
