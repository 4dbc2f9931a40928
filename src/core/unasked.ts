const failures = new WeakSet<object>()

/** Nobody has asked for what couldn't be had: what was there stays, and no notice tells of it. */
export const isUnasked = (error: unknown): boolean => typeof error === 'object' && error !== null && failures.has(error)

/** Marks what `answer` may fail with. */
export const unasked = (answer: Promise<unknown> | undefined): unknown =>
  answer?.catch((error) => void failures.add(error as object))
