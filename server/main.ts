import { startLively } from './startLively'

const { address } = await startLively('npm run dev')
console.log(`Development server: ${address}operator`)
