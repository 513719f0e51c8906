import { createReducer } from '@reduxjs/toolkit';

import { randomFrom } from '../../../tests/unit/random';
import { addRow, changeRows, type LivePages } from './livePages';
import { loadedFields } from './loaded';
import { operationActions } from './operationActions';

type Row = { id: number; at: number };
type State = { rows: LivePages<Row> };

const fetchRows = operationActions<Row[]>('FETCH_ROWS');
const PAGE = 4;
const rank = ({ at }: Row) => at;
const reducer = createReducer<State>({ rows: {} }, (builder) =>
  loadedFields(builder, { rows: { load: fetchRows, pageSize: PAGE, rank } }),
);
const carry = (action: object, page?: number) => ({ type: '', ...action, meta: { question: 'all', page } });

test.each(Array.from({ length: 40 }, (_, seed) => seed + 1))(
  'whatever comes between question and answer, the list is the top of what the service holds (%i)',
  (seed) => {
    const random = randomFrom(seed);
    let clock = 100;
    let service: Row[] = Array.from({ length: 11 }, (_, index) => ({ id: index + 1, at: 50 - index }));
    let state: State = { rows: {} };
    const change = (act: (rows: LivePages<Row>) => void) => {
      const rows = structuredClone(state.rows);
      act(rows);
      state = { rows };
    };
    const steps = [
      function arrive() {
        clock += 1;
        const row = { id: 1 + random(14), at: clock };
        service = [row, ...service.filter(({ id }) => id !== row.id)];
        change((rows) => addRow(rows, 'all', row, { rank, pageSize: PAGE }));
      },
      function remove() {
        const { id } = state.rows.data?.[random(state.rows.data.length)] ?? {};
        service = service.filter((row) => row.id !== id);
        change((rows) =>
          changeRows(
            rows,
            (row) => row.id === id,
            () => undefined,
            PAGE,
          ),
        );
      },
    ];
    const load = (page?: number) => {
      state = reducer(state, carry(fetchRows.start(), page));
      const answer = service.slice(((page ?? 1) - 1) * PAGE, (page ?? 1) * PAGE);
      for (let step = random(4); step > 0; step -= 1) steps[random(2)]?.();
      state = reducer(state, carry(fetchRows.fulfilled(answer), page));
    };

    load();
    for (let round = 0; round < 12; round += 1) {
      steps[random(2)]?.();
      const { next } = state.rows;
      load(random(2) && next && next > 1 ? next : undefined);
      const { data = [] } = state.rows;
      expect(data).toEqual(service.slice(0, data.length));
    }
    while (state.rows.next) {
      const { next } = state.rows;
      state = reducer(state, carry(fetchRows.start(), next));
      const rows = service.slice((next - 1) * PAGE, next * PAGE);
      state = reducer(state, carry(fetchRows.fulfilled(rows), next));
    }
    expect(state.rows.data).toEqual(service);
  },
);
