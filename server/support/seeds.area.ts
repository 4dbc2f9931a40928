/*
 * Seeds support with sample chats dated by the server's clock and with office hours that are open.
 */
import type { Area } from '../core/service'
import { sampleChats } from './sampleChats'

export const area: Area = ({ clock, seed }) =>
  seed('support', (db) => ({ chats: sampleChats(db, clock.now()), hours: { enabled: true, open: true } }))
