/** Whether the screen stays on without touches. Never fails. */
export type KeepAwake = (isOn: boolean) => void
