const CODE = /\b(code|code_verifier|client_secret)=[^&\s]+/g;

/** The part of a failure that may be logged: the whole payload can hold the request, with its code and tokens. */
export function failureReason(payload: unknown): object {
  const { error, errorDescription, message } = (payload ?? {}) as Record<string, unknown>;
  return {
    error,
    errorDescription,
    message: typeof message === 'string' ? message.replace(CODE, '$1=***') : undefined,
  };
}
