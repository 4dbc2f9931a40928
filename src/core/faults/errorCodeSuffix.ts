/** The line with code and request id that people can read out to support; '' for errors without such a code. */
export function errorCodeSuffix(error: unknown): string {
  const { code, requestId } = (error ?? {}) as { code?: unknown; requestId?: unknown }
  if (typeof code !== 'string' || !code.startsWith('YV-')) return ''
  // "Kod" in every language, so that support finds it on any screenshot.
  return `\n\nKod: ${code}${typeof requestId === 'string' ? ` · #${requestId}` : ''}`
}
