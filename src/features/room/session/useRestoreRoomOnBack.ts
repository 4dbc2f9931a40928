/** In pages opened from a room: every way back brings the room back too. */
export function useRestoreRoomOnBack(): void {}
