import { visit } from './visit'

/** Kinds of effects and what each carries. Areas add theirs by `declare module`. */
export interface RoomEffects {
  car: { userId?: string; carUrl: string | null; carAnimationUrl: string | null }
  joined: {
    userId?: string
    username: string
    avatar?: string
    vipLevel: number
    equippedFrameUrl: string | null
    age: number | null
    gender: string | null
    wealthLevel: number
    charmingLevel: number
    anonymous: boolean
    hiddenId: string | number | null
  }
  bubble: { emoji: string }
}

type Kind = keyof RoomEffects
type Play<K extends Kind> = (item: RoomEffects[K]) => void

const MOST_WAITING = 20

const waiting = new Map<Kind, unknown[]>()
const players = new Map<Kind, Play<never>>()

/** Hands effects to the layer that plays them, also those posted before it stood: the newest 20 of a kind. */
export const roomEffects = {
  post<K extends Kind>(kind: K, item: RoomEffects[K]): void {
    const play = players.get(kind) as Play<K> | undefined
    if (play) play(item)
    else waiting.set(kind, [...(waiting.get(kind) ?? []), item].slice(-MOST_WAITING))
  },
  /** From now on this layer plays them. Gives back how to stop. */
  take<K extends Kind>(kind: K, play: Play<K>): () => void {
    players.set(kind, play)
    const items = (waiting.get(kind) ?? []) as RoomEffects[K][]
    waiting.delete(kind)
    for (const item of items) play(item)
    return () => {
      if (players.get(kind) === play) players.delete(kind)
    }
  },
  empty: (): void => waiting.clear(),
}

visit.onStart(roomEffects.empty)
