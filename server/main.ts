import { startServer } from './startServer'

const { address } = await startServer({ port: Number(process.env.PORT ?? 4000), isLively: true })
console.log(`Development server: ${address}operator`)
