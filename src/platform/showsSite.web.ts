/** Browsers say themselves what they don't show. Only a PDF leaves an empty frame: none may bring its viewer along there. */
export const showsSite = (address: string): boolean => !/\.pdf([?#]|$)/i.test(address)
