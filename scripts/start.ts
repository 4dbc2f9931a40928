import { buildWeb } from './buildWeb'

const folder = buildWeb()
const { startLively } = await import('../server/startLively')
const { address } = await startLively('npm start', folder)
console.log(`
  The app       ${address}
  Two people    ${address}?as=ayse and ${address}?as=can, in two windows
  Operator      ${address}operator
`)
