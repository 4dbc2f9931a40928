/** Whether a page within the app may show this address. Phones refuse what isn't encrypted; their browser doesn't. */
export const showsSite = (address: string): boolean => !/^http:/i.test(address)
