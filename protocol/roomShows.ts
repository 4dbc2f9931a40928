type ShownUser = {
  userId?: string
  username?: string
  profilePicture?: string | null
  equippedFrameUrl?: string | null
}

/** What a whole room, or every room, is shown of somebody. */
export type RoomShowServerEvents = {
  /** Somebody won coins in a game, anywhere. */
  game_win_world_notice: {
    gameId?: string | number
    winnerName?: string
    winnerAvatar?: string | null
    gameName?: string
    gameIcon?: string | null
    coins?: number
    banner?: { style?: string; url?: string } | null
  }
  /** One of a couple has come in. */
  'room:cp_enter': { roomId?: string | number; user?: ShownUser; partner?: ShownUser; relationLabel?: string }
  'room:guardian_formed': {
    roomId?: string | number
    sender?: ShownUser
    receiver?: ShownUser
    relateName?: string
    tierName?: string
    relateLevel?: number
  }
}
