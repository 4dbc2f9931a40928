/*
 * Starts the server, then logs its address with "operator" appended.
 */
import { startLively } from './startLively'

const { address } = await startLively()
console.log(`Development server: ${address}operator`)
