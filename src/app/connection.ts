import { AppState } from 'react-native'
import { call } from '@/core/calls/call'
import { RealtimeConnection } from '@/core/connection/RealtimeConnection'
import * as session from '@/core/session'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { network } from '@/platform/network'

/** The app's one live connection. Widgets get it from `useSocket`. */
export const connection = new RealtimeConnection({
  room: useRoomVisit.getState,
  session,
  checkSession: () => call('GET /auth/me').catch(() => {}),
  network,
  appState: AppState,
})
