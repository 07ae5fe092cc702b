const CODE = /\b(code|code_verifier|client_secret)=[^&\s]+/g;

/** What may be told of a failed request: the payload itself can hold the request, with its code and tokens. */
export function failureReason(payload: unknown): object {
  const { error, errorDescription, message } = (payload ?? {}) as Record<string, unknown>;
  return {
    error,
    errorDescription,
    message: typeof message === 'string' ? message.replace(CODE, '$1=***') : undefined,
  };
}
