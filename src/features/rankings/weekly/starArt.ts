import type { HoleFrame } from '@/ui/pictures/holeFrame'

/** The contest's pictures, drawn by `npm run art` in these proportions. */
type Art = { art: string /** Width by height. */; ratio: number }

const picture = (name: string, ratio = 1): Art => ({ art: `assets/images/weekly/${name}.webp`, ratio })

/** What the background ends in. */
export const WS_PAGE = '#12062e'

export const WS_ART = {
  bg: picture('bg', 0.45),
  hero: picture('hero', 1.2),
  titleTr: picture('title_tr', 393 / 145),
  btnOn: picture('btn_on', 256 / 121),
  btnOff: picture('btn_off', 437 / 165),
  panelTop: picture('panel_top', 249 / 74),
  panelBottom: picture('panel_bottom', 512 / 81),
  iconCoins: picture('icon_coins'),
  iconUsd: picture('icon_usd'),
  iconVip: picture('icon_vip'),
  iconGift: picture('icon_gift'),
  iconTrophy: picture('icon_trophy'),
}

/** Where a plate's label lies: its middle and its height, as parts of the plate's height. */
export const WS_BTN_PLATE = { on: { cy: 0.562, h: 0.295 }, off: { cy: 0.671, h: 0.406 } }

/** Around a gift of the contest. */
export const WS_CARDS = {
  on: { ...picture('card_on', 262 / 283), cx: 0.498, cy: 0.604, d: 0.637 },
  off: { ...picture('card_off', 43 / 49), cx: 0.5, cy: 0.624, d: 0.758 },
} satisfies Record<'on' | 'off', HoleFrame>
