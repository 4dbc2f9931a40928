/** Whether the screen stays on without touches: as long as any of those who ask for it wants that. Never fails. */
export type KeepAwake = (who: 'room' | 'ludo' | 'recording' | 'clip' | 'upload', isOn: boolean) => void
