/**
 * Cuts one page out of a complete list, with page and limit forced into range.
 */
const LONGEST_PAGE = 200

type Asked = { page: string; limit: string }

/**
 * No limit, "0" or "abc" gives 10, "-5" gives 1, "999" gives 200.
 */
const sizeOf = ({ limit }: Asked): number => Math.min(Math.max(Number(limit) || 10, 1), LONGEST_PAGE)
const numberOf = ({ page }: Asked): number => Math.max(Number(page) || 1, 1)

/** Page and limit come as texts. */
export function pageOf<Row>(all: readonly Row[], asked: Asked) {
  // Page 3 of 10 ends at 30: rows 20 to 29, with more from 31 entries on.
  const end = numberOf(asked) * sizeOf(asked)
  return { rows: all.slice(end - sizeOf(asked), end), pagination: { hasMore: all.length > end, total: all.length } }
}

/** The same for apps that count pages. */
export function numberedPage<Row>(all: readonly Row[], asked: Asked) {
  const [page, limit] = [numberOf(asked), sizeOf(asked)]
  const pages = Math.ceil(all.length / limit)
  return { rows: pageOf(all, asked).rows, pagination: { total: all.length, page, pages, limit } }
}
