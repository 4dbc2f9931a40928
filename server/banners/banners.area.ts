/*
 * Seeds the banners and hands out the active ones of one place. Any location other than 'feed', a
 * missing one included, gets those of the home place.
 */
import type { Area } from '../core/service'
import { idOf } from '../people/samplePeople'
import { type BannerPlace, bannersAt, type StoredBanner } from './banners'
import { GUIDE } from './serveGuide'

/**
 * The name gives both the id and the picture's path, so it must be unique and have a picture
 * called the same.
 */
const banner = (place: BannerPlace, name: string, title: string, targetUrl: string): StoredBanner => ({
  _id: idOf(name),
  imageUrl: `/art/banner/${name}.webp`,
  ...{ title, targetUrl, place, isActive: true },
})

export const area: Area = ({ db, route, seed }) => {
  seed('banners', () => [
    banner('home', 'coins', 'Coins', 'yuvo://recharge'),
    banner('home', 'party', 'Party Square', 'yuvo://party-square'),
    banner('home', 'stars', 'Weekly Star', 'yuvo://weekly-star'),
    banner('home', 'family', 'Families', 'yuvo://family'),
    banner('home', 'guide', 'Room Guide', GUIDE),
    banner('feed', 'vip', 'VIP Center', 'yuvo://vip'),
    banner('feed', 'rewards', 'Reward Center', 'yuvo://reward-center'),
  ])

  route('GET /admin/banners/active', ({ params }) => ({
    banners: bannersAt(db.banners, params.location === 'feed' ? 'feed' : 'home'),
  }))
}
