import { useNavigation } from '@react-navigation/native'
import { Pressable, StyleSheet, View } from 'react-native'
import { go } from '@/core/pages/navigation'
import { ColoredUsername } from '@/features/people/ColoredUsername'
import { useShownProfile } from '@/features/people/ShownProfile'
import { toPerson } from '@/features/people/toPerson'
import { ModeratorActions } from '@/features/staff/ModeratorActions'
import { useText } from '@/i18n/useText'
import { Icon, type IconName } from '@/ui/Icon'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'

type ProfileTopBarProps = {
  /** Where they sit: staff can act on that too. */
  roomId: string | null
  openMenu: () => void
}

/** Across the top of the cover: the way back, the name, and what can be done. */
export function ProfileTopBar({ roomId, openMenu }: ProfileTopBarProps) {
  const t = useText('common')
  const navigation = useNavigation()
  const { userId, profile, isSelf, refresh } = useShownProfile()
  const { name, vip, nameEffect } = toPerson(profile, { byName: true })

  return (
    <View style={styles.bar}>
      <BarIcon icon="arrow-back" label={t('buttons.back')} onPress={navigation.goBack} />
      {profile && (
        <ColoredUsername username={name} vipLevel={vip} nickEffect={nameEffect} numberOfLines={1} style={styles.name} />
      )}
      {!profile ? null : isSelf ? (
        <BarIcon icon="create-outline" label={t('buttons.edit')} onPress={() => go('EditProfile', { userId })} />
      ) : (
        <>
          <ModeratorActions
            targetUserId={userId}
            targetRole={profile.role}
            targetName={name}
            roomId={roomId}
            onDone={refresh}
          />
          <BarIcon icon="ellipsis-vertical" label={t('screens:userList.options')} onPress={openMenu} />
        </>
      )}
    </View>
  )
}

function BarIcon({ icon, label, onPress }: { icon: IconName; label: string; onPress: () => void }) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={() => onPress()}
      style={({ pressed }) => [styles.icon, pressed && styles.pressed]}
    >
      <Icon name={icon} size={22} color={colors.text} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  bar: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: spacing.xs, paddingHorizontal: spacing.sm },
  name: { ...typography.h3, flex: 1, color: colors.text },
  icon: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center', borderRadius: radius.full },
  pressed: { backgroundColor: palette.glass.edge },
})
