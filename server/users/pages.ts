/**
 * Cuts one page out of a list, with limits held between 1 and 100: page 3 at limit 20 is slice(40,
 * 60).
 */
const LONGEST_PAGE = 100

/** Page and limit come as texts. */
export function pageOf<Row>(all: readonly Row[], { page, limit }: { page: string; limit: string }) {
  const size = Math.min(Math.max(Number(limit) || 10, 1), LONGEST_PAGE)
  const end = Math.max(Number(page) || 1, 1) * size
  return { rows: all.slice(end - size, end), pagination: { hasMore: all.length > end, total: all.length } }
}
