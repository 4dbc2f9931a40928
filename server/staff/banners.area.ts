/*
 * Lets staff who work in 'banners' list, add, change and delete the banners in `db.banners`. The
 * calls speak of `displayLocation` and `status`, the store of `place` and `isActive`, and the
 * handlers translate between them. Titles pass through `titleOf` before a picture is saved or a
 * banner touched, so a refused title leaves nothing half done.
 */
import { randomUUID } from 'node:crypto'
import type { StoredBanner } from '../banners/banners'
import { textsIn } from '../core/forms'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { saveFile } from '../files/saveFile'
import { gate, worksIn } from './gate'

const LONGEST_TITLE = 100

/** How the staff look after the banners. */
export const area: Area = (service) => {
  const { db } = service
  const onBanners = gate(service, worksIn('banners'))

  const find = (id: string): StoredBanner =>
    db.banners.find(({ _id }) => _id === id) ?? refuse('BANNER_NOT_FOUND', 'Bu banner artık yok.', 404)

  onBanners('GET /admin/banners', () => ({
    banners: db.banners.map(({ _id, imageUrl, isActive, place, title }) => ({
      ...{ _id, title, imageUrl, displayLocation: place, status: isActive ? 'active' : 'inactive' },
    })),
  }))
  onBanners('POST /admin/banners', async ({ body, files }) => {
    const { displayLocation, status, targetUrl, title } = textsIn(body)
    const words = titleOf(title)
    const imageUrl = await saveFile(files.bannerImage, ['image'])
    const place = displayLocation === 'feed' ? 'feed' : 'home'
    // A new banner is active unless told otherwise, whereas a change below turns it off for any
    // status but 'active'.
    const isActive = status !== 'inactive'
    db.banners.push({ _id: randomUUID(), title: words, imageUrl, targetUrl, place, isActive })
  })
  // What isn't sent stays as it is.
  onBanners('PUT /admin/banners/:id', async ({ params, body, files }) => {
    const banner = find(params.id)
    const { status, title } = textsIn(body)
    // An absent title keeps the old one, but an empty one is checked and refused. `words` is only
    // assigned after the picture is saved, so a failed upload changes nothing.
    const words = title === undefined ? banner.title : titleOf(title)
    if (files.bannerImage) banner.imageUrl = await saveFile(files.bannerImage, ['image'])
    banner.title = words
    if (status !== undefined) banner.isActive = status === 'active'
  })
  onBanners('DELETE /admin/banners/:id', ({ params }) => {
    // `find` refuses an unknown id before `splice` runs; an index of -1 would delete the last
    // banner instead.
    db.banners.splice(db.banners.indexOf(find(params.id)), 1)
  })
}

/**
 * Absent text counts as empty and is refused. The length is taken after trimming, and the trimmed
 * title is what gets stored.
 */
function titleOf(text = ''): string {
  const title = text.trim()
  return title && title.length <= LONGEST_TITLE
    ? title
    : refuse('VALIDATION_ERROR', `Başlık 1 ile ${LONGEST_TITLE} karakter arasında olmalı.`)
}
