import type { GameAddress } from '@protocol/rules/gameAddress'

export const HEADER = 44

/** Where a game ends above the room's buttons. */
const GAP = 132
const SMALL_GAP = 72

type Panel = { top?: number; height?: number; bottom: number }

/** Where the game lies in the room. `inset`: what the system keeps for itself at the bottom. */
export function slotPanel(game: GameAddress, window: { width: number; height: number }, inset: number): Panel {
  if (!game.isHalf) return { top: 0, bottom: inset + (game.isFull ? 0 : game.isCompact ? SMALL_GAP : GAP) }
  const page = Math.min((window.width * (game.halfHeight ?? 100)) / 100, 0.6 * window.height)
  return { height: Math.round(page) + (game.hasHeader ? HEADER : 0) + inset, bottom: 0 }
}

/** No more of a window than this lies above or below a game. */
const MOST = 0.45

/** Tells a page which part of its window is free between the room's seats and its chat. */
export function stageParameters(stage: { top: number; bottom: number }, height: number): Record<string, string> {
  const part = (length: number) => Math.min(MOST, Math.max(0, length / height)).toFixed(4)
  return { game_margin_top: part(stage.top), game_margin_bottom: part(height - stage.bottom), game_scale: 'true' }
}

/** Put away: out of view, but with its size, for it runs on. */
export const away = { transform: [{ translateX: -10_000 }], opacity: 0, pointerEvents: 'none' } as const
