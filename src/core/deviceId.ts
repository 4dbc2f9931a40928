import { device } from '@/platform/device'

/** This device's id for requests that want a text in any case. Never fails. */
export async function getDeviceId(): Promise<string> {
  return (await device.id()) ?? 'unknown-device'
}
