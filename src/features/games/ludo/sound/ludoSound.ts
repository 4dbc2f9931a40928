import { definePreference, oneOrZero, usePreference } from '@/core/preferences'
import { playShort } from '@/platform/sound/playShort'
import { type LudoSound, SOUND } from '../ludoAssets'

const AGAIN_AFTER_MS = 120
const AT_ONCE = 4

type Layer = { play(name: LudoSound): void; silence(): void }

/** A room's table can lie below the page of a game. The newest plays for both, or each sound would come twice. */
const layers: Layer[] = []
const playedAt = new Map<LudoSound, number>()

const muted = definePreference('ludo106_sound_muted', false, oneOrZero)
muted.subscribe(() => {
  if (muted.now()) for (const layer of layers) layer.silence()
})

/** Heard while a table shows. Bursts of the same sound come as one. */
export function playSound(name: LudoSound): void {
  const now = performance.now()
  if (muted.now() || now - (playedAt.get(name) ?? -AGAIN_AFTER_MS) < AGAIN_AFTER_MS) return
  playedAt.set(name, now)
  layers.at(-1)?.play(name)
}

export const setSoundMuted = (isMuted: boolean): Promise<void> => muted.set(isMuted)
export const useSoundMuted = (): boolean => usePreference(muted)[0]

/** Plays the sounds from now on, until it is closed. */
export function openSoundLayer(): () => void {
  const playing = new Set<() => void>()
  const end = (stop: () => void) => {
    if (playing.delete(stop)) stop()
  }
  const layer: Layer = {
    play(name) {
      const stop = playShort(SOUND[name], () => playing.delete(stop))
      playing.add(stop)
      for (const oldest of [...playing].slice(0, -AT_ONCE)) end(oldest)
    },
    silence: () => [...playing].forEach(end),
  }
  layers.push(layer)
  return () => {
    layers.splice(layers.lastIndexOf(layer), 1)
    layer.silence()
  }
}
