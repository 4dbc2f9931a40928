import type { GloryItem, GloryKind, UserRoutes } from '@protocol/users'
import { recordsIn } from '@/core/records'
import type { Page } from '@/ui/lists/pagedRows'

export const GLORY_PAGE = 20

type Answer = UserRoutes['GET /users/:id/glory/:kind']['data'] | undefined

/** Servers name the items and what follows them in different ways. The last word has a full page. */
export function gloryPage(answer: Answer, kind: GloryKind, page: number): Page<GloryItem, number> {
  const items = answer?.[kind] ?? answer?.items ?? []
  const hasMore = answer?.hasMore ?? answer?.[`${kind}HasMore`] ?? items.length >= GLORY_PAGE
  return { rows: recordsIn(items), next: hasMore ? page + 1 : undefined }
}
