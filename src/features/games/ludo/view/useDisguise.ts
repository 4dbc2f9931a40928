import { maskHero } from '@/features/visit/people/maskHeroes'
import { useRoom } from '@/features/visit/useRoom'
import type { LudoPlayer } from '../ludoState'

/** Whoever hides in the room is hidden at a table too, also when they have sat down before. */
export function useDisguise(): (player: LudoPlayer) => LudoPlayer {
  const hidden = useRoom((room) => room.hidden)
  return (player) => {
    const person = { userId: player.uid, name: player.name, avatar: player.avatar }
    const { name, avatar } = maskHero(person, hidden)
    return name === player.name ? player : { ...player, name, avatar: avatar ?? undefined }
  }
}
