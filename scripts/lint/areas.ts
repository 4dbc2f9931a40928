import { readdirSync, readFileSync } from 'node:fs'
import { dirname, join } from 'node:path'

const map = readFileSync('docs/map.md', 'utf8').split(/^## /m)

const trees = [
  {
    root: 'src/features',
    heading: 'The areas',
    byItself: 'bring it by itself, as NAME.room.tsx and NAME.profile.tsx do',
  },
  {
    root: 'server',
    heading: 'Areas of the server',
    byItself: 'listen for it by createHook, in a NAME.area.ts',
  },
]

/** Tests of the server use all of it. */
const isChecked = (file: string) => /\.tsx?$/.test(file) && !/^server\/.*\.test\.ts$/.test(file)

function faultsIn({ root, heading, byItself }: (typeof trees)[number]): string[] {
  /** The highest first, as the map shows them. */
  const table = map.find((section) => section.startsWith(heading)) ?? ''
  const order = Array.from(table.matchAll(/^\| `(\w+)` \|/gm), ([, area = '']) => area)
  const areaOf = (path: string): string | undefined => path.match(`^${root}/(\\w+)/`)?.[1]

  function checkFile(file: string): string[] {
    const own = order.indexOf(areaOf(file) ?? '')
    const modules = readFileSync(file, 'utf8').matchAll(/'((?:@|\.\.?)\/[^'\n]+)'/g)
    return Array.from(modules, ([, name = '']) => name).flatMap((name) => {
      const area = areaOf(name.startsWith('@/') ? name.replace('@', 'src') : join(dirname(file), name))
      if (!area || order.indexOf(area) >= own) return []
      return `${file}: ${name} lies above. Move what both need further down, or let ${area} ${byItself}.`
    })
  }

  const files = readdirSync(root, { recursive: true, encoding: 'utf8' }).map((file) => join(root, file))
  const areas = [...new Set(files.flatMap((file) => areaOf(file) ?? []))]
  return [
    ...areas.filter((area) => !order.includes(area)).map((area) => `${root}/${area} has no place in docs/map.md yet.`),
    ...files.filter(isChecked).flatMap(checkFile),
  ]
}

const faults = trees.flatMap(faultsIn)
for (const fault of faults) console.error(fault)
process.exitCode = faults.length > 0 ? 1 : 0
