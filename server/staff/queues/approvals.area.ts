/*
 * Registers the staff routes for posts, profile pictures, covers, nicknames and backgrounds that
 * wait for approval. Every queue stands behind a small function that builds it again for each
 * request, for the counts as well as for the lists and decisions. A decision names its entry by
 * the id in the path; for pictures, covers and nicknames it also sends along the value that the
 * staff had before them.
 */
import { pageOf } from '../../core/pages'
import type { Area } from '../../core/service'
import { gate, worksIn } from '../gate'
import { waitingBackgrounds, waitingCovers, waitingNicknames, waitingPictures, waitingPosts } from './approvals'
import { decideOn, rowsOf } from './waiting'

/** What people want to show. The staff see it before everybody else does. */
export const area: Area = (service) => {
  const onApprovals = gate(service, worksIn('approvals'))
  // Those who look after order have backgrounds on their page, too.
  const onBackgrounds = gate(service, worksIn('approvals', 'reports'))
  // These are functions and not lists, because a list made here would stay as it was when the
  // routes were set up.
  const posts = () => waitingPosts(service)
  const pictures = () => waitingPictures(service)
  const covers = () => waitingCovers(service)
  const nicknames = () => waitingNicknames(service)
  const backgrounds = () => waitingBackgrounds(service)

  // The counts are the lengths of the very lists served below, so they follow the same filters and
  // cover more than one page.
  onApprovals('GET /admin/approvals/counts', () => ({
    posts: posts().length,
    avatars: pictures().length,
    covers: covers().length,
    themes: backgrounds().length,
    nicknames: nicknames().length,
  }))

  onApprovals('GET /admin/posts/pending', ({ params }) => ({ posts: rowsOf(pageOf(posts(), params).rows) }))
  onApprovals('POST /admin/posts/:id/approve', ({ params }) => decideOn(posts(), params.id, 'approve'))
  onApprovals('POST /admin/posts/:id/reject', ({ params, body }) => decideOn(posts(), params.id, 'reject', body.reason))

  onApprovals('GET /admin/approvals/avatars', ({ params }) => ({ items: rowsOf(pageOf(pictures(), params).rows) }))
  // The id is the person's and stays the same when they upload again, so the address says which
  // picture is meant. If a second picture has come in, a decision that still names the first is
  // refused as ALREADY_DECIDED.
  onApprovals('POST /admin/approvals/avatars/:userId/approve', ({ params, body }) =>
    decideOn(pictures(), params.userId, 'approve', '', String(body.url)),
  )
  onApprovals('POST /admin/approvals/avatars/:userId/reject', ({ params, body }) =>
    decideOn(pictures(), params.userId, 'reject', body.reason, String(body.url)),
  )

  onApprovals('GET /admin/approvals/covers', ({ params }) => ({ items: rowsOf(pageOf(covers(), params).rows) }))
  onApprovals('POST /admin/approvals/covers/:roomId/approve', ({ params, body }) =>
    decideOn(covers(), params.roomId, 'approve', '', String(body.url)),
  )
  onApprovals('POST /admin/approvals/covers/:roomId/reject', ({ params, body }) =>
    decideOn(covers(), params.roomId, 'reject', body.reason, String(body.url)),
  )

  // The page is fixed to the first; just the limit comes from the request.
  onApprovals('GET /admin/approvals/nicknames', ({ params: { limit } }) => ({
    items: rowsOf(pageOf(nicknames(), { page: '1', limit }).rows),
  }))
  onApprovals('POST /admin/approvals/nicknames/:userId/approve', ({ params, body }) =>
    decideOn(nicknames(), params.userId, 'approve', '', String(body.name)),
  )
  onApprovals('POST /admin/approvals/nicknames/:userId/reject', ({ params, body }) =>
    decideOn(nicknames(), params.userId, 'reject', body.reason, String(body.name)),
  )

  // Answers with the bare array, without paging and without a field around it.
  onBackgrounds('GET /admin/theme-requests', () => rowsOf(backgrounds()))
  // The reason comes as rejectionReason here, where the other routes of this area read
  // body.reason.
  onBackgrounds('POST /admin/theme-requests/:id/:action', ({ params, body }) =>
    decideOn(backgrounds(), params.id, params.action, body.rejectionReason),
  )
}
