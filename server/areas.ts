import { readdirSync } from 'node:fs'
import { join } from 'node:path'
import { pathToFileURL } from 'node:url'
import type { Area } from './core/service'

/** Every `NAME.area.ts` in the folders here: a new area only adds files. */
export async function findAreas(): Promise<Area[]> {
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
