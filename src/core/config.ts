export const APP_NAME = 'YuvoLive'
export const APP_VERSION = '1.0.0'

// The build replaces each of these by its value, so each has to be written out in full.
export const API_BASE_URL = process.env.EXPO_PUBLIC_API_BASE_URL ?? ''
export const API_TIMEOUT = Number.parseInt(process.env.EXPO_PUBLIC_API_TIMEOUT || '30000', 10)
/** Where addresses such as "/assets/…" lie. */
export const BASE_URL = process.env.EXPO_PUBLIC_BASE_URL ?? ''
export const SOCKET_URL = process.env.EXPO_PUBLIC_SOCKET_URL ?? ''
export const SUPPORT_ADDRESS = process.env.EXPO_PUBLIC_SUPPORT_ADDRESS ?? 'support@yuvolive.example'
/** Stands in for the video site during development. Without it, rooms watch the true one. */
export const VIDEO_SITE = process.env.EXPO_PUBLIC_VIDEO_SITE ?? ''
/** Where the app can be had. Without it the service names a place. */
export const STORE_ADDRESS = process.env.EXPO_PUBLIC_STORE_ADDRESS ?? ''
/** The service's public web site. Without it, invitations name the page where the app can be had. */
export const SITE_ADDRESS = process.env.EXPO_PUBLIC_SITE ?? ''
/** Where games live. Pages from anywhere else are never loaded. */
export const GAMES_ORIGIN = process.env.EXPO_PUBLIC_GAMES_ORIGIN || API_BASE_URL
