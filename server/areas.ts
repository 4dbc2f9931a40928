/*
 * Finds the server's areas by file name, imports them and hands out their `area` exports. The
 * search runs once, and later callers share its promise.
 */
import { readdirSync } from 'node:fs'
import { join } from 'node:path'
import { pathToFileURL } from 'node:url'
import type { Area } from './core/service'

async function readAreas(): Promise<Area[]> {
  const files = readdirSync(import.meta.dirname, { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.area.ts'))
    .sort()
  return Promise.all(
    files.map(async (file): Promise<Area> => {
      const { area } = await import(pathToFileURL(join(import.meta.dirname, file)).href)
      return area
    }),
  )
}

let areas: Promise<Area[]> | undefined

/** Every `NAME.area.ts` in the folders here: a new area only adds files. */
export function findAreas(): Promise<Area[]> {
  areas ??= readAreas()
  return areas
}
