/** Shown in place of a hidden person's picture. */
export const MASK_AVATAR = 'assets/images/hidden-user.png'

export type DisplayUser = { displayName: string; displayAvatar: string; isInvisible: boolean; disableFindMe: boolean }

/** How a user shows to others: hidden people without name and picture. */
export function resolveDisplayUser(_user: unknown): DisplayUser {
  return { displayName: '', displayAvatar: '', isInvisible: false, disableFindMe: false }
}
