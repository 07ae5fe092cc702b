/** Of the drawings begun under one name on a map, the last one counts: a late icon never brings an older one back. */
export class LatestDrawings {
  private begun = new WeakMap<object, Map<string, symbol>>();

  /** Answers whether that drawing is still the last one begun. */
  begin(map: object, id: string): () => boolean {
    const drawing = Symbol(id);
    const drawings = this.begun.get(map) ?? new Map<string, symbol>();
    this.begun.set(map, drawings.set(id, drawing));
    return () => this.begun.get(map)?.get(id) === drawing;
  }

  /** From now on, none of the drawings begun so far counts. */
  forget(): void {
    this.begun = new WeakMap();
  }
}
