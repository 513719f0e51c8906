import { type ResultColumn, readResult, suggestedResult } from './newMax';

const column = (valueName: string, valueType: ResultColumn['valueType'], placeholder: ResultColumn['placeholder']) => ({
  valueName,
  valueDescription: valueName,
  valueType,
  placeholder,
});
const columns = [column('weight', 'FLOAT', 0), column('reps', 'INTEGER', 1)];

test('the form begins with what is suggested', () => {
  expect(suggestedResult([...columns, column('height', 'FLOAT', '62,5'), column('speed', 'FLOAT', '0')])).toEqual({
    weight: '',
    reps: '1',
    height: '62,5',
    speed: '',
  });
});

test.each([
  [
    { weight: '102.5', reps: '3' },
    { weight: 102.5, reps: 3 },
  ],
  [
    { weight: '102,5', reps: '3.9' },
    { weight: 102.5, reps: 3 },
  ],
  [
    { weight: '102.', reps: '0' },
    { weight: 102, reps: 0 },
  ],
  [{ weight: '.', reps: '1' }, undefined],
  [{ weight: '100', reps: '' }, undefined],
  [{ weight: '100' }, undefined],
])('%j is read as %j', (typed, result) => {
  expect(readResult(columns, typed as Record<string, string>)).toEqual(result);
});
