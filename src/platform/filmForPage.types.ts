/** What is in a film that came with the app, as an address that pages of our own can play. */
export type FilmForPage = (uri: string) => Promise<string>
