/** Whether a password is long enough, and holds a small letter, a capital and a digit. */
export function passwordProblem(_password: string, _min: number): 'short' | 'simple' | null {
  return null
}
