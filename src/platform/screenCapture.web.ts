import type { ScreenCapture } from './screenCapture.types'

/** Browsers don't tell. */
export const screenCapture: ScreenCapture = {
  subscribe: () => null,
  capabilities: async () => null,
  designName: '',
}
