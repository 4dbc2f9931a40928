import type { FastifyInstance } from 'fastify'
import { bannersAt } from './banners/banners'
import type { Db } from './core/db'

/** What the home tab shows first, before anybody asks. One by one: whoever opens the page comes first. */
export async function drawAhead(app: FastifyInstance, { banners, rooms }: Db) {
  const covers = [...rooms.values()].map(({ coverImage }) => coverImage)
  for (const url of [...bannersAt(banners, 'home').map(({ imageUrl }) => imageUrl), ...covers]) {
    if (url) await app.inject(url)
  }
}
