import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { palette } from '@/ui/theme'

const picture = (name: string) => bundledAssetUri(`assets/images/scoreboard/${name}.webp`)

/** Behind the points of a seat, by its level from 1 to 6. */
export const SCOREBOARD_LEVEL_BG = [1, 2, 3, 4, 5, 6].map((level) => picture(`bg_live_scoreboard_lv${level}`))

export const SCOREBOARD_ART = {
  resultBg: picture('bg_scoreboard_result'),
  /** A crown around the winner's picture, with a plate for the points. */
  resultTop: picture('ic_scoreboard_result_top'),
  resultLight: picture('ic_scoreboard_result_light'),
  resultDraw: picture('ic_scoreboard_result_draw'),
  resultEmpty: picture('ic_scoreboard_result_empty'),
  close: picture('ic_score_board_close'),
  rank: picture('ic_score_board_rank'),
  topBar: picture('bg_score_board_top'),
}

export const WIN_RING_COLOR = '#FFD530'
export const WIN_SCORE_COLOR = '#7E3300'

export const COUNT_BAR = { border: palette.cyan.light, gradient: [palette.cyan.deep, palette.magenta.base] } as const
