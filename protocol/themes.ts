/** A room background of somebody's own. Only approved ones can be used. */
export type CustomTheme = {
  _id: string
  imageUrl?: string
  animationUrl?: string | null
  /** Anything but "approved" and "rejected" still waits for the staff. */
  status?: string
  /** Until then it can't be deleted. */
  unlockAt?: string | null
}

/** `quota` is how many somebody may have, whatever their state. */
type OwnBackgrounds = { themes?: CustomTheme[]; quota?: number }

export type ThemeRoutes = {
  /** One of the shop, an own one, or with null none. Refused with "THEME_NOT_OWNED" for what has run out, too. */
  'PUT /voice/rooms/:id/theme': { body: { themeId: string | null } | { customThemeId: string }; data: unknown }
  'GET /voice/custom-themes': { data: OwnBackgrounds & { vipLevel?: number } }
  /** A form: "cropX", "cropY", "cropW", "cropH" where a GIF or video is cut, then "themeImage". */
  'POST /voice/custom-theme': { data: unknown }
  'DELETE /voice/custom-theme/:id': { data: OwnBackgrounds | undefined }
}
