import type { SessionUser } from '@protocol/auth'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PortraitButton } from '@/features/people/PortraitButton'
import { useText } from '@/i18n/useText'
import { PendingApprovalBadge } from '@/ui/PendingApprovalBadge'
import { dialog } from '@/ui/sheets/dialog'
import { spacing } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { AvatarSheet } from './AvatarSheet'
import { pickAvatar } from './pickAvatar'
import { useAvatarChange } from './useAvatarChange'

/** The own picture. A press opens the sheet with others. */
export function EditAvatar({ user }: { user: SessionUser }) {
  const t = useText('screens')
  const [isOpen, setOpen] = useState(false)
  const { run, busy } = useAvatarChange(() => setOpen(false))
  const isPending = Boolean(user.pendingProfilePictureAt)

  async function chooseOwn() {
    if (isPending) {
      const [title, message] = [t('approval.avatarNote'), t('approval.avatarBlocked')]
      return dialog.tell({ title, message, tone: 'warning', icon: 'time-outline' })
    }
    const avatar = await pickAvatar(user.vip?.level ?? 0)
    if (avatar) await run(avatar)
  }
  // A second tap would open another gallery above the first.
  const choosing = useAction({ send: chooseOwn })

  return (
    <View style={styles.place}>
      <PortraitButton
        uri={user.profilePicture}
        name={user.username}
        size={120}
        hint={t('editProfile.tapToChangePicture')}
        onPress={() => setOpen(true)}
      />
      {isPending && (
        <View style={styles.note}>
          <PendingApprovalBadge textKey="avatarNote" />
        </View>
      )}
      <AvatarSheet visible={isOpen} busy={busy} onClose={() => setOpen(false)} onUpload={choosing.run} onChoose={run} />
    </View>
  )
}

const styles = StyleSheet.create({
  place: { gap: spacing.sm },
  note: { flexDirection: 'row', justifyContent: 'center' },
})
