import { AppState, PermissionsAndroid } from 'react-native'
import notices, {
  AndroidCategory,
  AndroidForegroundServiceType,
  AndroidImportance,
  type Event,
  EventType,
} from 'react-native-notify-kit'
import type { KeepAlive, RoomNotice } from './roomKeepAlive.types'

const ID = 'room'
const LEAVE = 'leave'
const { FOREGROUND_SERVICE_TYPE_MEDIA_PLAYBACK: PLAYBACK, FOREGROUND_SERVICE_TYPE_MICROPHONE: MICROPHONE } =
  AndroidForegroundServiceType

/** What should show. */
let wanted: RoomNotice | null = null
let isRunning = false
let hasAsked = false
let endTask = () => {}

// Timers go on in the background as long as this task is under way.
notices.registerForegroundService(
  () =>
    new Promise((resolve) => {
      endTask = resolve
    }),
)

let lastStep = Promise.resolve()

function inTurn(step: () => Promise<void>): Promise<void> {
  // A room works without the service, too.
  lastStep = lastStep.then(step).catch(() => {})
  return lastStep
}

async function show(): Promise<void> {
  if (!wanted) return
  const { roomName, leave, kind, isSeated } = wanted
  const mayRecord = isSeated && (await PermissionsAndroid.check('android.permission.RECORD_AUDIO'))
  await notices.createChannel({ id: ID, name: kind, importance: AndroidImportance.LOW })
  // Android refuses a start from the background, and ends an app that names the microphone there.
  if (AppState.currentState !== 'active') return
  await notices.displayNotification({
    id: ID,
    title: roomName,
    android: {
      channelId: ID,
      asForegroundService: true,
      foregroundServiceTypes: mayRecord ? [PLAYBACK, MICROPHONE] : [PLAYBACK],
      category: AndroidCategory.SERVICE,
      smallIcon: 'ic_room',
      ongoing: true,
      pressAction: { id: 'default', launchActivity: 'default' },
      actions: [{ title: leave, pressAction: { id: LEAVE } }],
    },
  })
  isRunning = true
  if (hasAsked) return
  hasAsked = true
  // Since Android 13 a notice shows only with permission. Refused, the service runs unseen. A question that was answered
  // with yes would still send the app to the back for a moment, and all that waits for its return would load anew.
  if (await PermissionsAndroid.check('android.permission.POST_NOTIFICATIONS')) return
  notices.requestPermission().catch(() => {})
}

// Back from the settings or from a question of the system there may be more that is allowed.
AppState.addEventListener('change', (state) => {
  if (state === 'active') inTurn(show)
})

export const { startRoomKeepAlive, stopRoomKeepAlive, isRoomKeepAliveActive, onRoomNotice }: KeepAlive = {
  startRoomKeepAlive(notice) {
    wanted = notice
    return inTurn(show)
  },

  stopRoomKeepAlive() {
    wanted = null
    return inTurn(async () => {
      if (wanted || !isRunning) return
      isRunning = false
      endTask()
      await notices.stopForegroundService()
    })
  },

  isRoomKeepAliveActive: () => isRunning,

  onRoomNotice({ open, leave }) {
    const hear = ({ type, detail }: Event) => {
      if (detail.notification?.id !== ID) return
      if (type === EventType.PRESS) open()
      if (type === EventType.ACTION_PRESS && detail.pressAction?.id === LEAVE) leave()
    }
    notices.onBackgroundEvent(async (event) => hear(event))
    return notices.onForegroundEvent(hear)
  },
}
