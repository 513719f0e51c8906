import type { Person } from './people';

export type PerAthlete<T> = (person: Person, accountCode: number) => T;

/** Records of each athlete, made when somebody first asks for them: there are too many people to do it at the start. */
export function perAthlete<T>(make: PerAthlete<T>): PerAthlete<T> {
  const made = new Map<string, T>();
  return (person, accountCode) => {
    const key = `${accountCode}:${person.id}`;
    const records = made.get(key) ?? make(person, accountCode);
    made.set(key, records);
    return records;
  };
}
