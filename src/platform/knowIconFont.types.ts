/** For sets of icons, before their first one is drawn. */
export type KnowIconFont = (icons: { loadFont(): Promise<void> }) => void
