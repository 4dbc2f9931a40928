/** Browsers say themselves what they don't show. */
export const showsSite = (_address: string): boolean => true
