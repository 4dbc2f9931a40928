/** A recording also says whether it starts or stops. */
export type Capture = { type?: string; state?: string }

export type ScreenCapture = {
  /** Reports every screenshot and recording. Null where the device doesn't tell; throws where it can't be asked. */
  subscribe(listener: (capture: Capture) => void): (() => void) | null
  /** The maker's name for this kind of device, the same for all of its kind. */
  designName: string
}
