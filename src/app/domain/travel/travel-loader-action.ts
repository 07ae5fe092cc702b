/** What the loader waits for, and what its retry asks for. */
export enum TravelLoaderAction {
  Create = 'CREATE',
  Read = 'READ',
}
