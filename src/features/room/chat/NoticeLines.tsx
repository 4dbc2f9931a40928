import { Pressable, StyleSheet, Text, View } from 'react-native'
import { localizeHiddenName } from '@/features/people/hiddenNames'
import type { DiceLine, GiftLine, RocketLine, SystemLine } from '@/features/visit/chat/chatTypes'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { isolate } from '@/i18n/isolate'
import { useText } from '@/i18n/useText'
import { GradientBox } from '@/ui/GradientBox'
import { Icon } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, gradients, palette, spacing, typography } from '@/ui/theme'
import { DICE_FACE_IMAGES } from '../seats/SeatDice'
import { NoticeCapsule, noticeStyles as words } from './NoticeCapsule'

export function GiftNoticeRow({ giftInfo }: { giftInfo?: GiftLine['giftInfo'] }) {
  const { senderName = '', recipientName = '', giftName, quantity = 1, imageUrl } = giftInfo ?? {}
  return (
    <NoticeCapsule tint={palette.magenta.base} icon="gift">
      <Text numberOfLines={2} style={words.text}>
        <Text style={words.strong}>{isolate(senderName)}</Text>
        {' → '}
        <Text style={words.strong}>{isolate(recipientName)}</Text>
        {'  '}
        <Text style={words.gold}>{giftName}</Text>
        {quantity > 1 && ` ×${quantity}`}
      </Text>
      {imageUrl && <FrescoImage source={imageUrl} resizeMode="contain" style={styles.gift} />}
    </NoticeCapsule>
  )
}

export function DiceRow({ diceInfo: { name, face } }: Pick<DiceLine, 'diceInfo'>) {
  const rolled = useText('liveRoom')('dice.rolled')
  return (
    <NoticeCapsule tint={palette.cyan.base} icon="dice">
      <Text numberOfLines={1} style={words.text}>
        <Text style={words.strong}>{isolate(name, rolled)}</Text> {rolled}
      </Text>
      {/* There is a picture without dots, but no such face. */}
      <FrescoImage
        source={(face > 0 && DICE_FACE_IMAGES[face]) || DICE_FACE_IMAGES[1]}
        resizeMode="contain"
        style={styles.dice}
      />
    </NoticeCapsule>
  )
}

type RocketProps = Pick<RocketLine, 'rocketInfo'> & { onPress?: (roomId: string) => void }

/** They come from all rooms, so each takes one row. */
export function RocketRow({ rocketInfo, onPress }: RocketProps) {
  const t = useText('liveRoom')
  const { roomId, level, hostName } = rocketInfo
  const isElsewhere = useRoomVisit((visit) => visit.activeRoomId !== roomId)
  const join = isElsewhere && onPress
  return (
    <Pressable role={join ? 'button' : undefined} disabled={!join} onPress={() => onPress?.(roomId)}>
      <NoticeCapsule tint={palette.amber.base} icon="rocket">
        <Text numberOfLines={1} style={words.text}>
          {t.parts('rocket.line', {
            level: (
              <Text key="level" style={words.gold}>
                {level}
              </Text>
            ),
            host: (
              <Text key="host" style={words.strong}>
                {isolate(localizeHiddenName(hostName) || '—', t('rocket.title'))}
              </Text>
            ),
          })}
        </Text>
        {join && (
          <GradientBox colors={gradients.gold} style={styles.join}>
            <Text style={styles.joinWord}>{t('room.join')}</Text>
            <Icon name="chevron-forward" size={11} color={palette.bg800} />
          </GradientBox>
        )}
      </NoticeCapsule>
    </Pressable>
  )
}

type SystemProps = Pick<SystemLine, 'words' | 'username'> & { onPress?: () => void }

export function SystemRow({ words: pieces, username, onPress }: SystemProps) {
  // What follows may be somebody's own text, in another script.
  const ours = pieces.find((piece) => typeof piece === 'string')
  const block = (
    <View style={styles.system}>
      <Text style={styles.sentence}>
        {pieces.map((piece, i) =>
          typeof piece === 'string' ? (
            piece
          ) : (
            <Text key={i} style={piece.name === username && words.gold}>
              {isolate(piece.name, ours)}
            </Text>
          ),
        )}
      </Text>
    </View>
  )
  if (!onPress) return block
  return (
    <Pressable role="button" onPress={onPress}>
      {block}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  gift: { width: 18, height: 18 },
  dice: { width: 30, height: 30 },
  join: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 1,
    paddingLeft: spacing.sm,
    paddingRight: spacing.s6,
    paddingVertical: 3,
    borderRadius: 10,
  },
  joinWord: { ...typography.xs, fontWeight: typography.weight.bold, color: palette.bg800 },
  system: {
    paddingHorizontal: spacing.s10,
    paddingVertical: 5,
    borderWidth: 1,
    borderColor: palette.emerald.soft,
    borderRadius: 10,
    backgroundColor: palette.overlay.base,
  },
  sentence: { ...typography.sm, color: colors.success },
})
