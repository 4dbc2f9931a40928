import { useEffect, useEffectEvent, useRef } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { dateText } from '@/core/times'
import { Avatar } from '@/features/people/Avatar'
import { useText } from '@/i18n/useText'
import { useReveal } from '@/platform/screen/KeyboardScroll'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { StatusPill } from '@/ui/StatusPill'
import { colors, palette, paragraph, radius, spacing, typography } from '@/ui/theme'
import type { ThreadEntry } from './ticketThread'

type TicketEntryProps = {
  entry: ThreadEntry
  /** What the ticket began with. */
  isOriginal: boolean
  /** It has come while somebody reads, and scrolls into view. */
  isNew: boolean
}

/** What one person has written. */
export function TicketEntry({ entry, isOriginal, isNew }: TicketEntryProps) {
  const t = useText('screens')
  const { name, face, isStaff, time, message, photos } = entry
  const card = useRef<View>(null)
  const reveal = useReveal()
  const show = useEffectEvent(() => reveal(card.current))
  useEffect(() => {
    if (isNew) show()
  }, [isNew])

  return (
    <View ref={card} role="article" style={[styles.card, isStaff && styles.staff]}>
      {isOriginal && (
        <View style={styles.mark}>
          <StatusPill isOutlined label={t('ticketDetail.originalMessage')} tone="primary" />
        </View>
      )}
      <View style={styles.head}>
        <Avatar uri={face} name={name} size={36} />
        <View style={styles.who}>
          <Text numberOfLines={1} style={styles.name}>
            {name}
            {isStaff && (
              <Text style={styles.admin}>{name ? ` (${t('ticketDetail.admin')})` : t('ticketDetail.admin')}</Text>
            )}
          </Text>
          <Text style={styles.time}>{dateText(time, 'MMM d, yyyy, hh:mm a')}</Text>
        </View>
      </View>
      {message !== '' && (
        <Text selectable style={styles.message}>
          {message}
        </Text>
      )}
      {photos.length > 0 && (
        <View style={styles.photos}>
          {photos.map((url, i) => (
            <FrescoImage key={i} source={url} style={styles.photo} />
          ))}
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    gap: spacing.sm,
    padding: spacing.md,
    borderRadius: radius.md,
    backgroundColor: palette.glass.base,
    overflow: 'hidden',
  },
  staff: { borderLeftWidth: 3, borderLeftColor: colors.warning, backgroundColor: colors.warningFade },
  mark: { flexDirection: 'row' },
  head: { flexDirection: 'row', alignItems: 'center', gap: spacing.s10 },
  who: { flex: 1 },
  name: { ...typography.body, fontWeight: typography.weight.semibold, color: colors.text },
  admin: { color: colors.warning },
  time: { ...typography.sm, color: colors.textSecondary },
  message: { ...typography.body, ...paragraph, color: colors.text },
  photos: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
  photo: { width: 80, height: 80, borderRadius: radius.sm },
})
