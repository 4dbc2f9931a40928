import type { SessionUser } from '@protocol/auth'

/** Whose pictures may move, and who may send videos. */
export const isVip5 = ({ vip }: SessionUser): boolean => (vip?.level ?? 0) >= 5
