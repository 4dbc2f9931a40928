import { buildWeb } from './buildWeb'

const folder = buildWeb()
const { startServer } = await import('../server/startServer')
const { address } = await startServer({ port: Number(process.env.PORT ?? 4000), web: folder, isLively: true })
console.log(`
  The app       ${address}
  Two people    ${address}?as=ayse and ${address}?as=can, in two windows
  Operator      ${address}operator
`)
