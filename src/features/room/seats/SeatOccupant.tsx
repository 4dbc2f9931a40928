import type { BattleTeam } from '@protocol/rules/battleTeams'
import { StyleSheet, View } from 'react-native'
import { Avatar } from '@/features/people/Avatar'
import { frameScaleFromUrl } from '@/features/people/frameScaleFromUrl'
import { useLightMode } from '@/features/visit/roomSettings'
import type { SeatReaction as Reaction, SeatParticipant } from '@/features/visit/roomTypes'
import { circle } from '@/ui/circle'
import { withAlpha } from '@/ui/colorMath'
import { EffectMedia } from '@/ui/pictures/EffectMedia'
import { colors } from '@/ui/theme'
import { BattleRing, teamColors } from './BattleRing'
import { SeatReaction } from './SeatReaction'
import { SeatVoice } from './SeatVoice'

const CINEMA_GOLD = 'rgba(242,200,90,0.65)'

type SeatOccupantProps = {
  person: SeatParticipant
  size: number
  reaction: Reaction | null
  team?: BattleTeam
  cinema: boolean
}

/** Somebody's picture with all they wear, which may stick out over the neighbours. */
export function SeatOccupant({ person, size, reaction, team, cinema }: SeatOccupantProps) {
  const isLight = useLightMode()
  const isHost = person.role === 'host'
  const frameUrl = isLight ? null : person.equippedFrameUrl
  const frameSize = size * frameScaleFromUrl(frameUrl)

  return (
    <>
      {team && <BattleRing team={team} size={size} />}
      <Avatar uri={person.avatar} name={person.name} size={size} animated={!isLight} />
      {isHost ? (
        <View style={[styles.rim, styles.host, circle(size)]} />
      ) : (
        (team || cinema) && (
          <View style={[styles.rim, circle(size), { borderColor: team ? teamColors[team] : CINEMA_GOLD }]} />
        )
      )}
      <SeatVoice
        userId={person.id}
        waveUrl={person.equippedMicWaveUrl}
        size={size}
        frameSize={frameUrl ? frameSize : size}
        color={isHost ? colors.accent : colors.primary}
      />
      {frameUrl && <EffectMedia uri={frameUrl} loops={0} style={[styles.frame, circle(frameSize)]} />}
      <SeatReaction reaction={reaction} size={size} />
    </>
  )
}

const styles = StyleSheet.create({
  rim: { position: 'absolute', borderWidth: 1.5, pointerEvents: 'none' },
  host: {
    borderWidth: 2,
    borderColor: colors.accent,
    boxShadow: `0 0 10px 1px ${withAlpha(colors.accent, 0.6)}`,
  },
  // Without a place of its own it lies in the middle, even when it is larger than the seat.
  frame: { position: 'absolute' },
})
