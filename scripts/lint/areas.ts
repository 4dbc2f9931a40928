import { readdirSync, readFileSync } from 'node:fs'
import { dirname, join } from 'node:path'

const root = 'src/features'

/** The highest first, as the map shows them. */
const map = readFileSync('docs/map.md', 'utf8')
const table = map.split(/^## /m).find((section) => section.startsWith('The areas')) ?? ''
const order = Array.from(table.matchAll(/^\| `(\w+)` \|/gm), ([, area = '']) => area)

const areaOf = (path: string): string | undefined => path.match(/^src\/features\/(\w+)\//)?.[1]

function checkFile(file: string): string[] {
  const own = order.indexOf(areaOf(file) ?? '')
  const modules = Array.from(readFileSync(file, 'utf8').matchAll(/'((?:@|\.\.?)\/[^'\n]+)'/g), ([, name = '']) => name)
  return modules.flatMap((name) => {
    const area = areaOf(name.startsWith('@/') ? name.replace('@', 'src') : join(dirname(file), name))
    if (!area || order.indexOf(area) >= own) return []
    return `${file}: ${name} lies above. Move what both need further down, or let ${area} bring it by itself, as NAME.room.tsx and NAME.profile.tsx do.`
  })
}

const areas = readdirSync(root)
const files = readdirSync(root, { recursive: true, encoding: 'utf8' }).filter((file) => /\.tsx?$/.test(file))
const faults = [
  ...areas.filter((area) => !order.includes(area)).map((area) => `${root}/${area} has no place in docs/map.md yet.`),
  ...files.flatMap((file) => checkFile(join(root, file))),
]
for (const fault of faults) console.error(fault)
process.exitCode = faults.length > 0 ? 1 : 0
