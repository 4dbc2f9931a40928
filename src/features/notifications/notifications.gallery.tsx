import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useSessionUser } from '@/core/session'
import { Button } from '@/ui/Button'
import { Icon } from '@/ui/Icon'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { showInvitationBanner } from './invitationBanner'
import { getNotificationColor, getNotificationIcon, notificationTypes } from './notificationTypes'
import { pushToast } from './toasts'

/** Toasts of every type. They come from whoever is signed in, so a tap opens that profile. */
export function Gallery() {
  const sender = useSessionUser((user) => {
    const { _id = '', fullName = '', username = '', profilePicture } = user ?? {}
    return { _id, fullName, username, profilePicture: profilePicture ?? '' }
  })

  return (
    <View style={styles.section}>
      <Button label="Four at once: B, C and D show" onPress={pushFour} />
      <Button kind="quiet" label="A long one, from nobody" onPress={() => pushToast(long)} />
      <Button kind="quiet" label="Invitation to an agency, above the tabs" onPress={showInvitationBanner} />
      <View style={styles.types}>
        {[...notificationTypes, 'any other type'].map((type) => (
          <Pressable
            key={type}
            role="button"
            onPress={() => pushToast({ type, title: sender.username || 'YuvoLive', message: type, sender })}
            style={({ pressed }) => [styles.type, pressed && styles.pressed]}
          >
            <Icon name={getNotificationIcon(type)} size={16} color={getNotificationColor(type)} />
            <Text style={styles.name}>{type}</Text>
          </Pressable>
        ))}
      </View>
    </View>
  )
}

function pushFour() {
  for (const title of ['A', 'B', 'C', 'D']) pushToast({ type: 'party_started', title, message: 'One of four' })
}

const long = {
  type: 'agency_approved',
  title: 'Ajans başvurunuz yönetim tarafından onaylandı',
  message: 'Artık yayıncı davet edebilir, ekibinizi büyütebilir ve kazancınızı her hafta buradan takip edebilirsiniz.',
}

const styles = StyleSheet.create({
  section: { gap: spacing.md },
  types: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
  type: {
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.s6,
    paddingHorizontal: spacing.md,
    borderRadius: radius.pill,
    backgroundColor: palette.glass.base,
  },
  name: { ...typography.sm, color: colors.textSecondary },
  pressed: { opacity: 0.7 },
})
