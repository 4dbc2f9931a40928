/** A screenshot or recording, and where the user was. Empty texts for what isn't known. */
export type ScreenCaptureReport = {
  type: string
  state: string
  context: string
  roomId: string
  roomName: string
  targetPlayerId: string
  platform: string
  osVersion: string
  deviceModel: string
  appVersion: string
  deviceId: string
}

export type CaptureRoutes = {
  'POST /screen-capture': { body: ScreenCaptureReport; data: undefined }
}
