import { GAME_LINE } from '../../core/addresses'

/** Where apps find the page of classic Ludo, and where that page finds its game. */
export const classicPage = { client_url: '/games/newludo/', ws_url: GAME_LINE } as const
