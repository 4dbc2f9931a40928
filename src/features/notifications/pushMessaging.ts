export type PushSetup = { success: boolean; token?: string; message: string }

/** Registers this device for push messages. Never throws. */
export async function setupFCM(): Promise<PushSetup> {
  return { success: false, message: 'Firebase not available' }
}
