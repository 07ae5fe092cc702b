/** A record of the app as it is sent: where the record names an enumeration, its text stands. */
export type Sent<T> = unknown extends T ? T : T extends string ? `${T}` : { [Key in keyof T]: Sent<T[Key]> };
