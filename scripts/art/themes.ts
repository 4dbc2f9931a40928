/*
 * Turns each room theme's scene into a drawing 1080 wide, which is painted point by point through
 * its `scene` function.
 */
import type { Drawing } from './style'
import { aurora } from './themes/aurora'
import { bosphorus } from './themes/bosphorus'
import { cherryNight } from './themes/cherryNight'
import { deepSea } from './themes/deepSea'
import { galaxy } from './themes/galaxy'
import { neonStreet } from './themes/neonStreet'
import { roofTerrace } from './themes/roofTerrace'
import { sunset } from './themes/sunset'
import { theatre } from './themes/theatre'
import { winter } from './themes/winter'

/**
 * The keys become file names, so renaming one here also renames the picture that is written.
 */
const scenes = {
  aurora,
  bosphorus,
  cherryNight,
  deepSea,
  galaxy,
  neonStreet,
  roofTerrace,
  sunset,
  theatre,
  winter,
}

export const drawings: Drawing[] = Object.entries(scenes).map(([name, scene]) => ({
  path: `server/art/themes/${name}.webp`,
  width: 1080,
  scene,
}))
