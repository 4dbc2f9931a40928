/*
 * Builds a fixed list of casino games, which gamesForPlayer falls back on when the configuration
 * has none that can be offered.
 */
import { gamesOrigin } from '../web/readAddress'
import type { Game } from './readGames'

/**
 * `place` is the folder under /games and is the id unless given: 'pinup' passes 'pinup-slot' and
 * gets /games/pinup-slot/index.html. With an empty `gamesOrigin` the url is '' as well, and
 * gamesForPlayer leaves the game out.
 */
const game = (id: string, label: string, icon: string, color: string, place = id): Game => ({
  id,
  label,
  icon,
  color,
  kind: 'casino',
  url: gamesOrigin && `${gamesOrigin}/games/${place}/index.html`,
  picture: null,
  isIonicon: false,
  order: 0,
  isNew: true,
})

/** Shown until the service names games of its own. */
export const builtInGames: readonly Game[] = [
  game('greedydog', 'GreedyDog', 'dog', '#22c55e'),
  game('greedylion', 'GreedyLion', 'paw', '#eab308'),
  game('roulette', 'Roulette', 'poker-chip', '#e11d48'),
  game('rocket', 'Rocket', 'rocket-launch', '#f97316'),
  game('pinup', 'Pin-Up Slot', 'slot-machine', '#ff2d6f', 'pinup-slot'),
  game('footballslot', 'Football Slot', 'soccer', '#16a34a', 'football-slot'),
  game('rock-climber', 'Rock Climber', 'slot-machine', '#f5a623', 'rock-climber-slot'),
  game('dragontiger2', 'Dragon Tiger', 'cards-playing-outline', '#dc2626'),
  game('fruitslots', 'Fruit Slots', 'fruit-cherries', '#e91e63'),
  game('pirateking', 'Pirate King', 'pirate', '#0ea5e9'),
  game('box', 'Box', 'treasure-chest', '#f59e0b'),
]
