/*
 * Makes each scene a drawing 1080 wide, with its path taken from the scene's key.
 */
import type { Drawing } from '../style'
import { aurora } from './aurora'
import { bosphorus } from './bosphorus'
import { cherryNight } from './cherryNight'
import { deepSea } from './deepSea'
import { galaxy } from './galaxy'
import { neonStreet } from './neonStreet'
import { roofTerrace } from './roofTerrace'
import { sunset } from './sunset'
import { theatre } from './theatre'
import { winter } from './winter'

/**
 * The shorthand keys become file names, so renaming an import here also renames the picture it is
 * written to.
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
