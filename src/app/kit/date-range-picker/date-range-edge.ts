/** The end of the range that is being chosen. */
export enum DateRangeEdge {
  Start = 'START',
  End = 'END',
}
