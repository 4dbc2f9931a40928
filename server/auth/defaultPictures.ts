import type { DefaultPicture } from '@protocol/auth'

const EACH = [1, 2]

/** For those who bring no picture of their own. `scripts/art/` draws them. */
export const defaultPictures: Record<string, DefaultPicture[]> = Object.fromEntries(
  ['male', 'female', 'avatars', 'general'].map((category) => [
    category,
    EACH.map((number) => ({
      url: `/art/profiles/${category}-${number}.webp`,
      filename: `${category}-${number}.webp`,
    })),
  ]),
)

/** The stored form of an address that an app got from here. Foreign addresses are nobody's default. */
export const asDefaultPicture = (address = ''): string | undefined =>
  Object.values(defaultPictures)
    .flat()
    .find(({ url }) => address.endsWith(url))?.url
