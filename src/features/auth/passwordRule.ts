/** Of a new account. Whoever changes theirs has to take a longer one. */
export const MIN_PASSWORD = 6

/** Whether a password is long enough, and holds a small letter, a capital and a digit. */
export function passwordProblem(password: string, min: number): 'short' | 'simple' | null {
  if (password.length < min) return 'short'
  const hasAll = [/[a-z]/, /[A-Z]/, /[0-9]/].every((kind) => kind.test(password))
  return hasAll ? null : 'simple'
}
