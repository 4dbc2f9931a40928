/*
 * Lists, for each tag, its colours and the covers that can be drawn for it. A cover pairs a
 * composition with its emojis, and the composition decides how many are of use: stage and
 * closeCrop draw only the first, nightScene takes a second one for its sky, and pattern goes
 * through all it gets. The main thing therefore has to come first. The rule against repeats spans
 * all tags, and the art test fails when it is broken.
 */
import { closeCrop } from './closeCrop'
import { nightScene } from './nightScene'
import { pattern } from './pattern'
import type { Colours, Composition } from './scene'
import { stage } from './stage'
import { stillLife } from './stillLife'

/**
 * The things are one string with a single space between emojis, as the test splits it there; a
 * double space would yield an empty thing. Colours run from deep through base and light to glow,
 * and the compositions take them by position, so swapping two repaints every part that uses them.
 */
type Tag = { colours: Colours; covers: [Composition, things: string][] }

/** What rooms are about. No thing stands in two covers, so that none meets itself on a screen. */
export const tags: Record<string, Tag> = {
  music: {
    colours: ['#1d1430', '#4a3163', '#8d6ba3', '#f6d3e2'],
    covers: [
      [stage, '👩🏻‍🎤'],
      [pattern, '📼 💿 📻'],
      [stage, '🎷'],
      [stillLife, '🪕 🫖 🪻'],
      [closeCrop, '🎧'],
      [closeCrop, '🪗'],
      [nightScene, '🎻 ✨'],
      [stillLife, '🪘 🍵 🪈'],
    ],
  },
  happy: {
    colours: ['#123331', '#2f6f67', '#86b9a6', '#fdf0c6'],
    covers: [
      [pattern, '👋🏻 🤗 💛'],
      [stage, '💰'],
      [nightScene, '🎠 🎈'],
      [closeCrop, '🌞'],
      [closeCrop, '🦄'],
      [pattern, '😂 🤣 😜'],
      [stillLife, '🌻 🍋 🧃'],
    ],
  },
  chat: {
    colours: ['#211b1d', '#51464a', '#9c8a85', '#ffd9ad'],
    covers: [
      [stillLife, '☎️ 🪴 💌'],
      [nightScene, '🐈‍⬛'],
      [closeCrop, '🗝️'],
      [stage, '🔮'],
      [stillLife, '🧸 🕯️ 🫶🏻'],
      [nightScene, '🕌 💫'],
    ],
  },
  party: {
    colours: ['#34152a', '#873d5b', '#cf8f9d', '#ffe4cf'],
    covers: [
      [closeCrop, '🪩'],
      [stage, '👰🏻‍♀️'],
      [pattern, '🍻 🥨 🎺'],
      [stillLife, '🎂 🥂 🎁'],
      [nightScene, '🕺🏻 🎉'],
    ],
  },
  gaming: {
    colours: ['#161c2c', '#404e6d', '#93a3c0', '#dbe7ff'],
    covers: [
      [nightScene, '🏰 🦇'],
      [pattern, '🎲 ♟️ 🃏'],
      [closeCrop, '🎮'],
      [stage, '🥷🏻'],
    ],
  },
  study: {
    colours: ['#11243f', '#35598a', '#88a9cb', '#fff0d2'],
    covers: [
      [stillLife, '📚 💡 ✏️'],
      [closeCrop, '🌍'],
      [nightScene, '🔭'],
    ],
  },
  cooking: {
    colours: ['#3b1e12', '#985c31', '#d9a86d', '#fff1d3'],
    covers: [
      [closeCrop, '🍲'],
      [pattern, '🍰 🧁 🍩'],
      [stillLife, '🥐 🍓 🥛'],
      [stage, '🍳'],
    ],
  },
  fitness: {
    colours: ['#122a1e', '#37704c', '#93bf95', '#f5f7cc'],
    covers: [
      [pattern, '👟 🏀 💧'],
      [nightScene, '🚴🏻'],
      [closeCrop, '🥊'],
    ],
  },
  art: {
    colours: ['#231b42', '#5e4f98', '#aa9dd3', '#ffe6d8'],
    covers: [
      [closeCrop, '🎨'],
      [nightScene, '🎸 🪶'],
      [stage, '🎭'],
    ],
  },
  tech: {
    colours: ['#0b2731', '#256879', '#7db4bd', '#d8fafc'],
    covers: [
      [stillLife, '💻 ☕ 🌵'],
      [stage, '🤖'],
      [nightScene, '🚀 🪐'],
    ],
  },
}
