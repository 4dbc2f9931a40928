import { CommonActions } from '@react-navigation/native'
import { call } from '@/core/calls/call'
import { emitWithAck } from '@/core/connection/emitWithAck'
import { logger } from '@/core/faults/logger'
import { go, navigationRef, resetTo } from '@/core/pages/navigation'
import { queryClient } from '@/core/queryClient'
import { getUser, isAuthenticated } from '@/core/session'
import { signIn } from '@/features/auth/signIn'
import { hearPush as pushMessage, hearPushTap as pushTap } from '@/features/notifications/pushNews'
import * as room from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { i18n } from '@/i18n/i18n'
import { kv } from '@/platform/storage/kv'
import { dialog } from '@/ui/sheets/dialog'
import { connection } from './connection'
import { firstRouteFor } from './firstRoute'

const emit = (...[event, data, options]: Tail<Parameters<typeof emitWithAck>>) =>
  emitWithAck(connection.getState().socket, event, data, options)

type Tail<List extends unknown[]> = List extends [unknown, ...infer Rest] ? Rest : never

// For trying things in the browser's console.
const tools = { go, call, emit, connection, dialog, i18n, logger, pushMessage, pushTap, queryClient, room, useRoom }
Object.assign(globalThis, tools)

const address = new URLSearchParams(globalThis.location?.search)

/** `?gallery` opens the gallery above the first page, `?gallery=people` one section of it. */
const gallery = address.get('gallery')
if (gallery !== null) {
  onceReady(() => navigationRef.dispatch(CommonActions.navigate('Gallery', { section: gallery })))
}

function onceReady(run: () => void): void {
  const off = navigationRef.addListener('ready', () => {
    off()
    run()
  })
  if (!navigationRef.isReady()) return
  off()
  run()
}

/** `?as=ayse` signs that sample person in, on the first visit only: afterwards a sign-out stays one. */
async function signInByAddress() {
  const person = address.get('as')
  if (!person || (await kv.get('visited'))) return
  const enter = () => signIn(`${person}@example.com`, 'Yuvo1234')
  // Whoever reloads the page meanwhile hasn't visited yet. A server that has only just begun may answer too late.
  if (!(await isAuthenticated())) await enter().catch(enter)
  await kv.set({ visited: '1' })
  const first = firstRouteFor(await getUser())
  // On a slow machine the first page is chosen before.
  onceReady(() => navigationRef.getCurrentRoute()?.name === 'Login' && resetTo(first))
}

signInByAddress().catch((error: Error) => console.warn(`Nobody was signed in: ${error.message}`))
