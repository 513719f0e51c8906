type Named = {
  /** Shown and searched in place of the first and last name. */
  name?: string;
  first?: string;
  last?: string;
  pic?: string;
  gradientColors?: string[];
};
export type Choice = Named & { id: number };

/** The first character of a name, which may consist of several code units. */
export const initial = (name?: string | null) => [...(name ?? '')][0] ?? '';

export const choiceLabel = ({ name, first, last }: Named) => name || [first, last].filter(Boolean).join(' ');

/** The rows whose label holds the text. A person who lacks a first or a last name is never found. */
export function searchChoices<Row extends Named>(
  rows: readonly Row[],
  text: string,
  mindsCapitals = false,
): readonly Row[] {
  if (!text) return rows;
  const plain = (label: string) => (mindsCapitals ? label : label.toLowerCase());
  const wanted = plain(text);
  return rows.filter((row) => (row.name || (row.first && row.last)) && plain(choiceLabel(row)).includes(wanted));
}
