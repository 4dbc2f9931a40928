import { AppRegistry, NativeModules } from 'react-native'
import type { KeepAliveStep } from './roomKeepAlive.types'

type Service = { start(): Promise<unknown>; stop(handle: unknown): Promise<void> }

/** The app's own module, which a build may lack. */
const service: Service | undefined = NativeModules.RoomKeepAlive

/** What the service is stopped by. */
let handle: unknown = null
let endTask: (() => void) | null = null

// The system keeps the process running as long as this task is under way.
AppRegistry.registerHeadlessTask('YuvoRoomKeepAlive', () => () => {
  return new Promise((resolve) => {
    endTask = () => resolve()
  })
})

let lastStep = Promise.resolve()

function inTurn(step: () => Promise<void>): Promise<void> {
  // A room works without the service, too.
  lastStep = lastStep.then(step).catch(() => {})
  return lastStep
}

export const startRoomKeepAlive: KeepAliveStep = () =>
  inTurn(async () => {
    handle ??= (await service?.start()) ?? null
  })

export const stopRoomKeepAlive: KeepAliveStep = () =>
  inTurn(async () => {
    const running = handle
    handle = null
    endTask?.()
    endTask = null
    if (running !== null) await service?.stop(running)
  })

export const isRoomKeepAliveActive = (): boolean => handle !== null
