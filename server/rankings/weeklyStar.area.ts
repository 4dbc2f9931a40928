import type { Area } from '../core/service'
import { sampleGifts } from '../gifts/catalogue'

const starsOf: Record<string, number> = { Unicorn: 5, Teddy: 1 }

export const area: Area = ({ route }) => {
  route('GET /weekly-star/current', () => ({
    enabled: true,
    gifts: Object.entries(starsOf).map(([name, stars]) => ({ giftId: sampleGifts.get(name)?._id ?? '', stars })),
  }))
}
