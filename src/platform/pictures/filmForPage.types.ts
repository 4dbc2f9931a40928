/** What is in a film on this phone, as an address that pages of our own can play. Fails for very large ones. */
export type FilmForPage = (uri: string) => Promise<string>
