import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import type { ThreadEntry } from '@/features/support/tickets/ticketThread'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { FullScreenImageViewer } from '@/ui/pictures/FullScreenImageViewer'
import { colors, palette, paragraph, radius, spacing, typography } from '@/ui/theme'
import { momentTR } from '../staffText'

/** What one side has written: the staff's at the right. */
export function TicketBubble({ entry: { isStaff, message, photos, time } }: { entry: ThreadEntry }) {
  const [seen, setSeen] = useState({ isOpen: false, index: 0 })
  if (!message && photos.length === 0) return null
  return (
    <View style={[styles.bubble, isStaff && styles.own]}>
      {message !== '' && (
        <Text selectable style={styles.text}>
          {message}
        </Text>
      )}
      {photos.length > 0 && (
        <View style={styles.photos}>
          {photos.map((url, index) => (
            <Pressable
              key={index}
              role="button"
              aria-label={`Fotoğraf ${index + 1}`}
              onPress={() => setSeen({ isOpen: true, index })}
            >
              <FrescoImage source={url} style={styles.photo} />
            </Pressable>
          ))}
        </View>
      )}
      <Text style={styles.time}>{momentTR(time)}</Text>
      <FullScreenImageViewer
        visible={seen.isOpen}
        images={photos.map((url) => ({ url }))}
        initialIndex={seen.index}
        onClose={() => setSeen({ ...seen, isOpen: false })}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  bubble: {
    maxWidth: '84%',
    alignSelf: 'flex-start',
    gap: spacing.xs,
    padding: spacing.s10,
    borderRadius: radius.lg,
    borderBottomLeftRadius: radius.sm,
    backgroundColor: palette.glass.base,
  },
  own: {
    alignSelf: 'flex-end',
    borderBottomLeftRadius: radius.lg,
    borderBottomRightRadius: radius.sm,
    backgroundColor: colors.primaryFade,
  },
  text: { ...typography.body, ...paragraph, color: colors.text },
  photos: { flexDirection: 'row', gap: spacing.s6 },
  photo: { width: 96, height: 96, borderRadius: radius.sm },
  time: { ...typography.xs, alignSelf: 'flex-end', color: colors.textMuted },
})
