import type { ScreenCapture } from './screenCapture.types'

/** Browsers don't tell. */
export const screenCapture: ScreenCapture = {
  subscribe: () => null,
  designName: '',
}
