/** What the library shows. It begins anew each time it opens. */
export type LibraryView = {
  tab: 'playlist' | 'local' | 'eq'
  /** The search field is there. What was typed counts without it, too. */
  isSearching: boolean
  query: string
  /** While songs are chosen to be deleted. */
  selectedIds: readonly string[] | null
}

export const firstView: LibraryView = {
  tab: 'playlist',
  isSearching: false,
  query: '',
  selectedIds: null,
}
