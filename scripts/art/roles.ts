/*
 * Composes a badge for each role from SVG fragments on a square of 96 units and lists them as
 * drawings. Each emblem is one string, painted in the order it is joined, so what stands later
 * covers what stands before. Lines such as the handle, the headband and the microphone's stand are
 * drawn twice along the same path, first wide and dark, then narrower and bright, which leaves a
 * dark rim on both sides; both paths must change together. Fills such as `url(#cyan)` need a
 * gradient of that name in the finished SVG.
 */
import { crown, stone } from './gems'
import { shield } from './ornaments'
import { around, type Drawing, solid, starShape, svg } from './style'

/** Staff and business roles, each a thing that is known at a glance. */
const emblems = {
  admin:
    crown('gold', 48, 76, 74, 5, { height: 60, stroke: 3 }) +
    solid('gold', '<rect x="9" y="71" width="78" height="15" rx="5"/>', 3) +
    stone('ruby', 48, 54, 10) +
    stone('cyan', 26, 59, 6.5) +
    stone('cyan', 70, 59, 6.5),

  moderator:
    solid('silver', `<path d="${shield(48, 4, 78, 88)}"/>`, 3) +
    `<path fill="url(#cyan)" d="${shield(48, 13, 62, 70)}"/>` +
    solid('gold', starShape(48, 45, 22, 0.45), 2.5),

  agency_owner:
    '<path d="M34 28V20a8 8 0 0 1 8-8H54a8 8 0 0 1 8 8v8" fill="none" stroke="#361a00" stroke-width="13"/>' +
    '<path d="M34 28V20a8 8 0 0 1 8-8H54a8 8 0 0 1 8 8v8" fill="none" stroke="#ffc22e" stroke-width="7"/>' +
    solid('gold', '<rect x="5" y="26" width="86" height="60" rx="11"/>', 3) +
    '<path d="M8 50C30 62 66 62 88 50" fill="none" stroke="#7a3f00" stroke-width="5"/>' +
    solid('silver', '<rect x="38" y="48" width="20" height="18" rx="5"/>', 3),

  agency_assistant:
    '<path d="M16 54V46a32 32 0 0 1 64 0v8" fill="none" stroke="#141c28" stroke-width="15"/>' +
    '<path d="M16 54V46a32 32 0 0 1 64 0v8" fill="none" stroke="url(#silver)" stroke-width="9"/>' +
    solid(
      'cyan',
      '<rect x="5" y="46" width="22" height="34" rx="10"/><rect x="69" y="46" width="22" height="34" rx="10"/>',
      3,
    ) +
    '<path d="M80 78c0 10-10 12-24 12" fill="none" stroke="#dfe8f2" stroke-width="6" stroke-linecap="round"/>' +
    solid('silver', '<rect x="42" y="82" width="18" height="12" rx="6"/>', 2.5),

  broadcaster:
    '<path d="M20 44v4a28 28 0 0 0 56 0v-4M48 76v12M32 90H64" fill="none" stroke="#361a00" stroke-width="13" stroke-linecap="round"/>' +
    '<path d="M20 44v4a28 28 0 0 0 56 0v-4M48 76v12M32 90H64" fill="none" stroke="#ffc22e" stroke-width="7" stroke-linecap="round"/>' +
    solid('silver', '<rect x="31" y="4" width="34" height="60" rx="17"/>', 3) +
    '<path d="M34 24H62M34 34H62M34 44H62" stroke="#56687f" stroke-width="4"/>',

  coindealer:
    solid('gold', '<circle cx="48" cy="48" r="43"/>', 3) +
    '<circle cx="48" cy="48" r="33" fill="#c26a00"/><circle cx="49" cy="49.5" r="32" fill="url(#gold-back)"/>' +
    around(12, 48, 48, '<circle cx="48" cy="10" r="2" fill="#a85a00"/>') +
    solid('gold', starShape(48, 49, 25, 0.45), 3),
}

/**
 * The key of an emblem becomes part of its file name, so renaming a key renames the picture. At
 * 0.94 the 96 units shrink to 90.24, which leaves 3 units free on the left and 2.76 on the right.
 */
export const drawings: Drawing[] = Object.entries(emblems).map(([role, content]) => ({
  path: `assets/images/badges/role_em_${role}.webp`,
  width: 96,
  // Pills cut what touches their edge.
  svg: svg(96, `<g transform="translate(3 2.5) scale(0.94)">${content}</g>`),
}))
