import type { CoupleStatus } from '@protocol/relations'
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { useSessionUser } from '@/core/session'
import { useShownProfile } from '@/features/people/ShownProfile'
import { useText } from '@/i18n/useText'
import { Icon, type IconName } from '@/ui/Icon'
import { useAlert } from '@/ui/sheets/AlertProvider'
import { dialog } from '@/ui/sheets/dialog'
import { colors, radius } from '@/ui/theme'
import { CpClearDialog } from './CpClearDialog'
import { useCoupleActions } from './pair/useCoupleActions'
import { pairStatusQuery } from './relationQueries'
import { openPair, partnerOf } from './useRelationPresses'

/** The heart between the viewer and the person of the page around it: to ask, answer, take back or part. */
export function CoupleButton() {
  const t = useText('screens')
  const { showAlert } = useAlert()
  const { userId, profile } = useShownProfile()
  const { data, isPending } = useQuery({ ...pairStatusQuery(userId), refetchOnMount: false })
  const { run, busy } = useCoupleActions(userId, profile?.username ?? '')
  const myAvatar = useSessionUser((user) => user?.profilePicture)
  const [isParting, setParting] = useState(false)
  const status = data?.status ?? 'none'
  const label: Record<CoupleStatus, string> = {
    none: t('couple.bond'),
    pending_sent: t('couple.requested'),
    pending_received: t('couple.incoming'),
    bonded: t('couple.unbind'),
  }
  // The partner was faster. The question doesn't come back by itself, should they be a couple once more.
  if (isParting && status !== 'bonded') setParting(false)

  function press() {
    if (status === 'bonded') setParting(true)
    else if (status === 'pending_sent') withdraw()
    else if (status === 'pending_received') answer()
    else openPair({ _id: userId, ...partnerOf(profile) })
  }
  async function withdraw() {
    const message = t('couple.cancelRequest')
    const yes = t('cpTypeChange.withdraw')
    const isMeant = await dialog.ask({
      ...look,
      title: t('couple.title'),
      message,
      yes,
      no: t('couple.cancel'),
      danger: true,
    })
    if (isMeant) run({ kind: 'withdraw' })
  }
  const answer = () =>
    showAlert({
      ...look,
      title: t('couple.title'),
      message: t('couple.incoming'),
      buttons: [
        { text: t('couple.accept'), onPress: () => run({ kind: 'accept' }) },
        { text: t('couple.decline'), style: 'destructive', onPress: () => run({ kind: 'decline' }) },
        { text: t('couple.cancel'), style: 'cancel' },
      ],
    })

  const isBonded = status === 'bonded'
  return (
    <>
      <Pressable
        role="button"
        aria-label={label[status] ?? label.none}
        aria-busy={busy}
        disabled={busy || isPending}
        onPress={press}
        style={({ pressed }) => [styles.button, isBonded && styles.filled, (pressed || busy) && styles.faint]}
      >
        <Icon name={icons[status] ?? icons.none} size={20} color={isBonded ? colors.white : colors.accent} />
      </Pressable>
      <CpClearDialog
        visible={isParting}
        message={t('cpProfile.clearTip')}
        myAvatar={myAvatar}
        partnerAvatar={profile?.profilePicture}
        busy={busy}
        onCancel={() => setParting(false)}
        onConfirm={() => run({ kind: 'part' }).then(() => setParting(false))}
      />
    </>
  )
}

const icons: Record<CoupleStatus, IconName> = {
  none: 'heart-outline',
  pending_sent: 'time-outline',
  pending_received: 'mail-unread-outline',
  bonded: 'heart',
}

const look = { icon: 'heart-outline', iconColor: colors.accent } as const

const styles = StyleSheet.create({
  button: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.full,
    borderWidth: 1,
    borderColor: colors.accent,
  },
  filled: { backgroundColor: colors.accent },
  faint: { opacity: 0.6 },
})
