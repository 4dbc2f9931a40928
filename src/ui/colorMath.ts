import { colors, palette } from './theme'

/** Mixes a colour with white: 0 leaves it, 1 gives white. */
export const lighten = (color: string, amount: number): string =>
  changed(color, (channel) => channel + (255 - channel) * amount)

/** `share` is what remains of the colour's light: 1 leaves it, 0 gives black. */
export const darken = (color: string, share: number): string => changed(color, (channel) => channel * share)

export function withAlpha(color: string, alpha: number): string {
  const channels = channelsOf(color)
  return channels ? `rgba(${channels.join()},${alpha})` : color
}

/** Dark or white, whichever can be read on this colour: white would vanish on gold or light cyan. */
export function readableOn(color: string): string {
  const [red = 0, green = 0, blue = 0] = channelsOf(color) ?? []
  return 0.3 * red + 0.59 * green + 0.11 * blue > 155 ? palette.bg900 : colors.white
}

/** Hue in degrees, saturation and lightness in percent. */
export function hslToHex(hue: number, saturation: number, lightness: number): string {
  const light = lightness / 100
  const reach = (saturation * Math.min(light, 1 - light)) / 100
  const channels = [0, 8, 4].map((offset) => {
    const turn = (offset + hue / 30) % 12
    return 255 * (light - reach * Math.max(-1, Math.min(turn - 3, 9 - turn, 1)))
  })
  return toHex(channels).toUpperCase()
}

/** Only "#rrggbb" can be reckoned with; any other form stays as it is. */
function changed(color: string, change: (channel: number) => number): string {
  const channels = channelsOf(color)
  return channels ? toHex(channels.map(change)) : color
}

function channelsOf(color: string): number[] | null {
  const digits = /^#?([\da-f]{6})$/i.exec(color.trim())?.[1]
  return digits ? [0, 2, 4].map((at) => Number.parseInt(digits.slice(at, at + 2), 16)) : null
}

const toHex = (channels: number[]): string =>
  `#${channels
    .map((channel) =>
      Math.min(255, Math.max(0, Math.round(channel)))
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`
