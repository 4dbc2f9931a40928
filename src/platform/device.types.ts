export type DeviceInfo = {
  platform: string
  osVersion: string
  model: string
  appVersion: string
  build: string
}

export type Device = {
  /** The device's unique id, the same at every start; null when it can't be read. Never fails. */
  id(): Promise<string | null>
  info: DeviceInfo
}
