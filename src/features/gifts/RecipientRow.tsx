import { useRef, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { Avatar } from '@/features/people/Avatar'
import { shownName } from '@/features/visit/people/seatNames'
import { useText } from '@/i18n/useText'
import { pressedState } from '@/platform/screen/pressedState'
import { useMouseScroll } from '@/platform/screen/useMouseScroll'
import { Icon, type IconName } from '@/ui/Icon'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { useIsLow } from './PanelContainer'
import { keepPlaces, type Seated } from './recipients'
import type { Recipients } from './useRecipients'

type RecipientRowProps = { recipients: Recipients; lightMode: boolean }

/** Who sits in the room, to be chosen. For one person the panel was opened for, only they stand here. */
export function RecipientRow({ recipients, lightMode }: RecipientRowProps) {
  const t = useText('liveRoom')
  const row = useRef<ScrollView>(null)
  useMouseScroll(row)
  const isLow = useIsLow()
  const { chosen, only, isFixed, shown, mic, room, toggle } = recipients
  const [faces, setFaces] = useState({ shown, all: keepPlaces([], shown) })
  if (faces.shown !== shown) setFaces({ shown, all: keepPlaces(faces.all, shown) })
  // As the panel opens. Later nobody moves under a finger.
  const [start] = useState(() => Math.max(0, shown.findIndex(({ id }) => chosen.includes(id)) - 1) * STEP)
  const isPlaced = useRef(false)
  const place = () => {
    if (!isPlaced.current) row.current?.scrollTo({ x: start, animated: false })
    isPlaced.current = true
  }
  if (faces.all.length === 0) return null
  return (
    <View style={[styles.section, isLow && styles.low]}>
      {!isFixed && (
        <View style={styles.header}>
          {isLow ? null : only ? (
            <Text numberOfLines={2} style={[styles.hint, styles.count]}>
              {t('giftPanel.forOne', { name: only.name?.trim() || t('common:user') })}
            </Text>
          ) : (
            <Text numberOfLines={3} style={styles.hint}>
              {t('giftPanel.choose')}
              {chosen.length > 0 && (
                <Text style={styles.count}>
                  {` ·\u00a0${t('giftPanel.chosen', { count: chosen.length }).replaceAll(' ', '\u00a0')}`}
                </Text>
              )}
            </Text>
          )}
          {mic.isThere && <Pill icon="mic-outline" label={t('system.allMic')} {...mic} />}
          {room.isThere && <Pill icon="people-outline" label={t('system.allRoom')} {...room} />}
        </View>
      )}
      <ScrollView
        ref={row}
        horizontal
        showsHorizontalScrollIndicator={false}
        onContentSizeChange={place}
        contentContainerStyle={styles.people}
      >
        {faces.all.map((person) => {
          const isChosen = chosen.includes(person.id)
          const isThere = shown.some(({ id }) => id === person.id)
          return (
            <Recipient
              key={person.id}
              person={person}
              isChosen={isChosen}
              isThere={isThere}
              isMoving={!lightMode}
              isNamed={!isLow}
              onPress={isFixed || !(isThere || isChosen) ? undefined : () => toggle(person.id)}
            />
          )
        })}
      </ScrollView>
    </View>
  )
}

type PillProps = { icon: IconName; label: string; isOn: boolean; toggle: () => void }

function Pill({ icon, label, isOn, toggle }: PillProps) {
  const color = isOn ? colors.text : colors.textSecondary
  return (
    <Pressable role="button" aria-label={label} {...pressedState(isOn)} onPress={toggle} style={styles.target}>
      <View style={[styles.pill, isOn && styles.pillOn]}>
        <Icon name={icon} size={14} color={isOn ? colors.primary : color} />
        <Text allowFontScaling={false} numberOfLines={1} style={[styles.pillText, { color }]}>
          {label}
        </Text>
      </View>
    </Pressable>
  )
}

type RecipientProps = {
  person: Seated
  isChosen: boolean
  /** Still on a seat. */
  isThere: boolean
  isMoving: boolean
  isNamed: boolean
  onPress?: () => void
}

function Recipient({
  person: { name = '', avatar, isInvisible = false },
  isChosen,
  isThere,
  isMoving,
  isNamed,
  onPress,
}: RecipientProps) {
  const t = useText('liveRoom')
  return (
    <Pressable
      role="button"
      aria-label={name || t('common:user')}
      {...pressedState(isChosen)}
      disabled={!onPress}
      onPress={onPress}
      style={({ pressed }) => [styles.person, !isThere && styles.gone, pressed && styles.pressed]}
    >
      <View style={[styles.ring, isChosen && styles.ringOn]}>
        <Avatar uri={avatar} name={name} size={AVATAR} animated={isMoving} />
        {isChosen && (
          <View style={styles.check}>
            <Icon name="checkmark" size={11} color={colors.background} />
          </View>
        )}
      </View>
      {isNamed && (
        <Text numberOfLines={1} style={[styles.name, isChosen && styles.nameOn]}>
          {shownName({ name, isInvisible }) || t('common:user')}
        </Text>
      )}
    </Pressable>
  )
}

const AVATAR = 44
/** From one to the next. */
const STEP = 60 + spacing.xs

const styles = StyleSheet.create({
  section: { borderBottomWidth: 1, borderColor: colors.borderLight, paddingBottom: spacing.s6 },
  low: { flexDirection: 'row-reverse', alignItems: 'center' },
  header: { flexDirection: 'row', alignItems: 'center', gap: spacing.s6, paddingHorizontal: spacing.md },
  hint: { ...typography.xs, flex: 1, fontSize: 11, color: colors.textSecondary },
  count: { color: colors.primary, fontWeight: typography.weight.semibold },
  // Pills look lower than what a finger hits.
  target: { minHeight: 40, justifyContent: 'center' },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.xs,
    height: 28,
    paddingHorizontal: spacing.sm,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radius.pill,
    backgroundColor: palette.glass.soft,
  },
  pillOn: { borderColor: colors.primaryBorder, backgroundColor: colors.primaryFade },
  pillText: { ...typography.caption },
  people: { gap: spacing.xs, paddingHorizontal: spacing.md },
  person: { width: 60, alignItems: 'center', gap: spacing.s2 },
  gone: { opacity: 0.4 },
  pressed: { opacity: 0.6 },
  ring: { padding: 2, borderWidth: 2, borderColor: colors.transparent, borderRadius: radius.pill },
  ringOn: { borderColor: colors.primary, boxShadow: `0 0 10px ${palette.cyan.edge}` },
  check: {
    position: 'absolute',
    right: -2,
    bottom: -2,
    width: 18,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: colors.surfaceModal,
    borderRadius: 9,
    backgroundColor: colors.primary,
  },
  name: { ...typography.xs, maxWidth: '100%', color: colors.textSecondary },
  nameOn: { color: colors.text, fontWeight: typography.weight.semibold },
})
