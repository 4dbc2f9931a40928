import { AppState, NativeEventEmitter, type NativeModule, NativeModules, Platform } from 'react-native'

type Recover = (isForced: boolean) => Promise<void>

let recover: Recover | null = null
let running: Promise<void> | null = null
/** The phone has taken the sound and hasn't given it back yet. */
let isPending = false
let isForcedInFront = false

/** Brings the room's sound back on iPhones, one try at a time. Never fails. */
export function requestIosRoomAudioRecover(isForced = true): Promise<void> {
  if (Platform.OS !== 'ios' || !recover) return Promise.resolve()
  running ??= recover(isForced)
    .catch(() => {})
    .finally(() => {
      running = null
    })
  return running
}

/** After the app itself has played something else. */
export function recoverIosRoomAudioAfterInAppMedia(): Promise<void> {
  const isForced = isPending
  isPending = false
  return requestIosRoomAudioRecover(isForced)
}

export function setRecovery(next: Recover | null): void {
  recover = next
}

function follow(type?: string) {
  if (type === 'began') {
    isForcedInFront = true
    isPending = true
    return
  }
  isPending = false
  isForcedInFront = AppState.currentState !== 'active'
  requestIosRoomAudioRecover(true)
}

const interruptions: NativeModule | undefined = Platform.OS === 'ios' ? NativeModules.YuvoAudioInterruption : undefined
if (interruptions) {
  new NativeEventEmitter(interruptions).addListener('yuvoAudioInterruption', ({ type }) => follow(type))
}

AppState.addEventListener('change', (state) => {
  if (state !== 'active') return
  const isForced = isForcedInFront
  isForcedInFront = false
  requestIosRoomAudioRecover(isForced)
})
