/** What areas add to a page lies in its order. Development reloads their files: the newest of an id counts. */
export const withPart = <Part extends { id: string; order?: number }>(parts: readonly Part[], part: Part): Part[] =>
  [...parts.filter(({ id }) => id !== part.id), part].sort((a, b) => (a.order ?? 0) - (b.order ?? 0))
