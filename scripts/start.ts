import { buildWeb } from './buildWeb'
import { needServerPort } from './needPort'

await needServerPort('npm start')
const folder = buildWeb()
const { startLively } = await import('../server/startLively')
const { address } = await startLively(folder)
console.log(`
  The app       ${address}
  Two people    ${address}?as=ayse and ${address}?as=can, in two windows
  Operator      ${address}operator
`)
