/** "Your family is calling": above every page, with the way into the room. */
export function FamilyCallPrompt(_props: { onGo: (roomId: string, roomName: string) => void }) {
  return null
}
