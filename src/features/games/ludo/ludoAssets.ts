import type { DiceType, LudoMode, LudoPropType } from '@protocol/ludo'
import type { LudoColor } from '@protocol/rules/ludoBoard'
import type { ViewStyle } from 'react-native'
import { bundledAssetUri } from '@/ui/bundledAssetUri'

/** Addresses of the game's pictures and sounds. */
const picture = (name: string, type = 'webp') => bundledAssetUri(`assets/images/ludo106/${name}.${type}`)
const sound = (name: string) => bundledAssetUri(`assets/sounds/ludo106/${name}.wav`)

export const IMG = {
  board: picture('ic_ludo_chessboard'),
  boardBorder: picture('ic_ludo_chessboard_border'),
  earth: picture('ic_earth'),
  defense: picture('ic_defense'),
  lock: picture('img_lock'),
  glow: picture('img_piece_glow'),
  arrow: picture('pic_arrow'),
  diceBg: picture('img_dice_background'),
  rollingDice: picture('rolling_dice'),
  dicePoint6: picture('ic_ludo_dice_point_6'),
  laugh: picture('piece_laugh'),
  cry: picture('piece_cry'),
  rule: picture('btn_game_rule'),
  settings: picture('btn_game_set'),
  back: picture('btn_game_back'),
  defaultAvatar: picture('default_avatar'),
  robot: picture('ic_robot'),
  out: picture('ic_out'),
  payDice: picture('ic_props'),
  trophy1: picture('img_trophy_1'),
  trophy2: picture('img_trophy_2'),
  coin: picture('payitem/ic_gold_coin'),
  payChecked: picture('payitem/ic_payitem_checked'),
  payRule: picture('ic_props_rule'),
  coinStack: picture('coin_stack'),
  gift: picture('ic_gift'),
  micOn: picture('ic_live_mic_open'),
  micOff: picture('ic_live_mic_off'),
  volEmpty: picture('ic_volume_empty'),
  volFill: picture('ic_volume_fill'),
  gameBg: picture('game_bg'),
  bg: picture('discovery_ludo_start_bg'),
  logo: picture('ic_ludo_logo'),
  curtain: picture('discovery_ludo_curtain'),
  card2: picture('discovery_ludo_1v1'),
  card4: picture('discovery_ludo_24'),
  btnYellowLong: picture('ic_new_ludo_btn_yellow_long'),
  btnYellow: picture('ic_new_ludo_btn_yellow'),
  btnBlue: picture('ic_new_ludo_btn_blue'),
  matchFrame: picture('ic_new_ludo_avatar_frame_blue'),
  gameOver: picture('ic_new_ludo_game_over'),
  gameOverLose: picture('ic_new_ludo_game_over_lose'),
  winTitle: picture('ic_new_ludo_first_place_title'),
  loseBadge: picture('ic_new_ludo_lose'),
  trophyGold: picture('ic_new_ludo_trophy_gold', 'png'),
  trophySilver: picture('ic_new_ludo_trophy_silver', 'png'),
}

/** Lays a picture over the whole of its parent. */
export const IMG_FILL = {
  position: 'absolute',
  left: 0,
  top: 0,
  width: '100%',
  height: '100%',
} satisfies ViewStyle

export const MODE_CARD: Readonly<Record<LudoMode, string>> = {
  1: picture('bg_btn_ludo_rush'),
  2: picture('bg_btn_ludo_classic'),
  3: picture('bg_btn_ludo_props'),
}

const byColor = (draw: (color: string) => string): Readonly<Record<LudoColor, string>> => ({
  1: draw('green'),
  2: draw('yellow'),
  3: draw('blue'),
  4: draw('red'),
})

export const PIECE = byColor((color) => picture(`ic_ludo_chess_${color}`, 'png'))
export const AVATAR_RING = byColor((color) => picture(`img_avatar_${color}`))

/** By what was rolled. 0 is a die without dots, for every other value too. */
export const DICE: readonly string[] = [0, 1, 2, 3, 4, 5, 6].map((face) => picture(`ic_ludo_dice_${face}`, 'png'))

export const PROP: Readonly<Record<LudoPropType, string>> = {
  bomb: picture('ludo_game_prop_bomb'),
  door: picture('ludo_game_prop_door'),
  dice: picture('ludo_game_prop_dice'),
  missile: picture('ludo_game_prop_missile'),
  ice: picture('ludo_game_prop_frozen'),
}

export const PAY_ITEM: Readonly<Record<Exclude<DiceType, 0>, string>> = {
  1: picture('payitem/ic_payitem_small'),
  2: picture('payitem/ic_payitem_big'),
  3: picture('payitem/ic_payitem_odd'),
  4: picture('payitem/ic_payitem_even'),
}

/** Frames of the stars at the finish. */
export const SPARKLE: readonly string[] = Array.from({ length: 14 }, (_, i) => picture(`sparkle/frame${i}`))

const pranks = ['rose', 'egg', 'tomato', 'slipper', 'kiss']
const byPrank = (ending: string): Readonly<Record<string, string>> =>
  Object.fromEntries(pranks.map((id) => [id, picture(`prank/prank_${id}${ending}`)]))

/** What flies, by the item's id, and what it leaves behind. */
export const PRANK = byPrank('')
export const PRANK_HIT = byPrank('_hit')

export const SOUND = {
  roll: sound('newludo_dice_roll'),
  six: sound('newludo_dice_rolled_6'),
  threeSix: sound('ludo_dice_stop3'),
  kill: sound('newludo_kill_token'),
  move: sound('newludo_token_move'),
  choose: sound('newludo_choose_piece'),
  lost: sound('newludo_lost'),
  win: sound('ludo_win_cheer'),
  myTurn: sound('ludo_my_turn'),
  lastSec: sound('ludo_last_sec'),
}

export type LudoSound = keyof typeof SOUND
