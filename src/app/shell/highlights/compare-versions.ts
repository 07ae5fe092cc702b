/** Whether version a is at most version b; false when either has fewer than three numbers. */
export function compareVersions(a: string, b: string): boolean {
  const [left, right] = [a, b].map((version) => [0, 1, 2].map((part) => parseInt(version.split('.')[part], 10)));
  if ([...left, ...right].some(Number.isNaN)) {
    return false;
  }
  const decisive = left.findIndex((number, part) => number !== right[part]);
  return decisive < 0 || left[decisive] < right[decisive];
}
