import type { Banner } from '@protocol/banners'
import type { Area } from '../core/service'
import { idOf } from '../people/samplePeople'

declare module '../core/db' {
  interface Db {
    banners: Record<'home' | 'feed', Banner[]>
  }
}

const banner = (name: string, title: string, targetUrl: string): Banner => ({
  _id: idOf(name),
  imageUrl: `/art/banner/${name}.webp`,
  title,
  targetUrl,
})

export const area: Area = ({ db, route, seed }) => {
  seed('banners', () => ({
    home: [
      banner('coins', 'Coins', 'yuvo://recharge'),
      banner('party', 'Party Square', 'yuvo://party-square'),
      banner('stars', 'Weekly Star', 'yuvo://weekly-star'),
      banner('family', 'Families', 'yuvo://family'),
    ],
    feed: [banner('vip', 'VIP Center', 'yuvo://vip'), banner('rewards', 'Reward Center', 'yuvo://reward-center')],
  }))

  route('GET /admin/banners/active', ({ params }) => ({
    banners: db.banners[params.location === 'feed' ? 'feed' : 'home'],
  }))
}
