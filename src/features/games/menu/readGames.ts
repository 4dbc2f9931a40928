import type { GameCategory, GameConfigEntry, GamesConfig } from '@protocol/games'
import { recordsIn } from '@/core/records'
import { webAddress } from '@/ui/pictures/customArt'

export type Game = {
  id: string
  label: string
  kind: GameCategory
  /** '' for games that can't be opened by themselves. */
  url: string
  picture: string | null
  /** Stands in for the picture. */
  icon: string | null
  isIonicon: boolean
  /** "#rrggbb", or null. */
  color: string | null
  order: number
  isNew: boolean
}

/** The games on offer, in their order. Whatever is damaged is left out. */
export const readGames = (config: GamesConfig | null | undefined): Game[] =>
  recordsIn(config?.games)
    .flatMap(readGame)
    .sort((one, other) => one.order - other.order)

function readGame(entry: GameConfigEntry): Game[] {
  const { gameId, label, name, category, url, thumbnail, icon, iconLib, color, order, sortOrder, hasNew } = entry
  if (!gameId) return []
  const game: Game = {
    id: String(gameId),
    label: String(label || name || gameId),
    kind: category === 'fun' ? 'fun' : 'casino',
    url: String(url || ''),
    picture: webAddress(thumbnail),
    icon: icon ? String(icon) : null,
    isIonicon: iconLib === 'ion',
    color: /^#[\da-f]{6}$/i.test(String(color)) ? String(color) : null,
    order: [order, sortOrder].find((place) => typeof place === 'number') ?? 0,
    isNew: hasNew === true,
  }
  return [game]
}
