import type { GloryItem, GloryKind, UserRoutes } from '@protocol/users'
import type { Page } from '@/ui/lists/pagedRows'

export const GLORY_PAGE = 20

type Answer = UserRoutes['GET /users/:id/glory/:kind']['data'] | undefined

/** Servers name the items and what follows them in different ways. The last word has a full page. */
export function gloryPage(answer: Answer, kind: GloryKind, page: number): Page<GloryItem, number> {
  const rows = (answer?.[kind] ?? answer?.items ?? []).filter(Boolean)
  const hasMore = answer?.hasMore ?? answer?.[`${kind}HasMore`] ?? rows.length === GLORY_PAGE
  return { rows, next: hasMore ? page + 1 : undefined }
}
