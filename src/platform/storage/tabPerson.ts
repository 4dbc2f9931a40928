// `?as=ayse` gives a tab a storage of its own, so that two tabs are two people.
const person = new URLSearchParams(globalThis.location?.search).get('as')

/** Browsers only: before the names of all that a tab keeps. */
export const tabPrefix = person ? `${person}:` : ''
