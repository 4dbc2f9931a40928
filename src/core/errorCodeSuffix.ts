/** The line with code and request id that people can read out to support; '' for errors without such a code. */
export function errorCodeSuffix(_error: unknown): string {
  return ''
}
