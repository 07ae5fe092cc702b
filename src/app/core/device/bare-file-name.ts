/** A name from outside may not lead out of the folder it is used in. */
export function bareFileName(name: string): string {
  return name.replace(/[/\\]|\.{2,}/g, '_');
}
