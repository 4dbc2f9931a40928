import type { DefaultPicture } from '@protocol/auth'

/** For those who bring no picture of their own. `scripts/art/` draws them. */
const names = {
  male: ['Atlas', 'Poyraz', 'Güneş', 'Kuzey', 'Toprak', 'Bulut', 'Rüzgar', 'Çınar'],
  female: ['Defne', 'Nehir', 'Bahar', 'Gece', 'Yıldız', 'Deniz', 'Pınar', 'Lale'],
  avatars: ['Tekir', 'Kar'],
  general: ['Yuvo', 'Satürn'],
}

export const defaultPictures: Record<string, DefaultPicture[]> = Object.fromEntries(
  Object.entries(names).map(([category, all]) => [
    category,
    all.map((name, i) => {
      const filename = `${category}-${i + 1}.webp`
      return { url: `/art/profiles/${filename}`, filename, name }
    }),
  ]),
)

/** The stored form of an address that an app got from here. Foreign addresses are nobody's default. */
export const asDefaultPicture = (address = ''): string | undefined =>
  Object.values(defaultPictures)
    .flat()
    .find(({ url }) => address.endsWith(url))?.url
