/** Kinds of effects and what each carries. Areas add theirs by `declare module`. */
export interface RoomEffects {
  car: { carUrl: string; carAnimationUrl: string | null }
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
    anonymous?: boolean
    hiddenId?: string | number | null
  }
  bubble: { emoji: string }
}

type Take<Kind extends keyof RoomEffects> = (item: RoomEffects[Kind]) => void

/** Hands effects to the layer that plays them, also those posted before it stood (at most 20 of a kind). */
export const roomEffects = {
  post<Kind extends keyof RoomEffects>(_kind: Kind, _item: RoomEffects[Kind]): void {},
  /** From now on this layer plays them. Gives back how to stop. */
  take<Kind extends keyof RoomEffects>(_kind: Kind, _play: Take<Kind>): () => void {
    return () => {}
  },
  empty(): void {},
}
