/** The button that leads to the web site, where customers change what a card shows. */
export interface Edit {
  /** A translation key, like that of the row. */
  label: string;
  start: () => void;
}

export interface ProfileRow {
  label: string;
  values: readonly string[];
  /** Whether the row is short enough to share a line with another one. */
  isShort?: boolean;
  edit?: Edit;
}

type Fact = [label: string, value: string | undefined, isShort?: 'short'];

/** A row for each fact, also where the value is empty. */
export const rowsOf = (facts: readonly Fact[]): ProfileRow[] =>
  facts.map(([label, value, isShort]) => ({ label, values: [value ?? ''], isShort: !!isShort }));

export const rowsOfKnown = (facts: readonly Fact[]): ProfileRow[] => rowsOf(facts.filter(([, value]) => value));
