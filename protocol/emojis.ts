/** A GIF that somebody has uploaded or taken over from others, to show on their seat. */
export type PersonalEmoji = {
  _id: string
  name?: string
  imageUrl?: string
  animationUrl?: string
  /** "approved", "pending"; nothing else is shown. */
  status?: string
}

export type EmojiRoutes = {
  'GET /emoji/personal/mine': { data: { emojis?: PersonalEmoji[] } }
  /** A form with the GIF as "emoji". */
  'POST /emoji/personal': { data: { autoApproved?: boolean } }
  'DELETE /emoji/personal/:id': { data: unknown }
  'POST /emoji/personal/:id/take': { body: { roomId: string }; data: unknown }
}
