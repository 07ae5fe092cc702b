/** A record of the app as it is sent: the values of its enumerations are plain texts. */
export type Sent<T> = unknown extends T ? T : T extends string ? `${T}` : { [Key in keyof T]: Sent<T[Key]> };
