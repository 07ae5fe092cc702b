const known = new WeakSet<object>();

/**
 * Marks what fails in a healthy run too, such as the search for a file that is not there yet. What is logged with it goes to
 * telemetry alone: on the console only a real fault stands out.
 */
export function expected<T>(error: T): T {
  if (error instanceof Error) {
    known.add(error);
  }
  return error;
}

export const isExpected = (detail: unknown): boolean => detail instanceof Error && known.has(detail);
