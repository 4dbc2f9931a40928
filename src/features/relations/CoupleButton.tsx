import { useQuery } from '@tanstack/react-query'
import { Pressable, StyleSheet } from 'react-native'
import { go } from '@/core/navigation'
import { useShownProfile } from '@/features/profile/ShownProfile'
import { useText } from '@/i18n/useText'
import { useAlert } from '@/ui/AlertProvider'
import { dialog, type Question } from '@/ui/dialog'
import { Icon, type IconName } from '@/ui/Icon'
import { colors, radius } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { type Couples, changeStatus, couplesQuery, reloadCouples } from './couplesQuery'
import { cancelCoupleRequest, respondCoupleRequest, unbindCouple } from './relationsApi'

type Status = Couples['status']
type Wish = 'accept' | 'decline' | 'withdraw' | 'end'

/** The heart between the viewer and the person of the page around it: to ask, answer, take back or part. */
export function CoupleButton() {
  const t = useText('screens')
  const { showAlert } = useAlert()
  const { userId, profile } = useShownProfile()
  const { data, isPending } = useQuery(couplesQuery(userId))
  const status = data?.status ?? 'none'
  const label: Record<Status, string> = {
    none: t('couple.bond'),
    pending_sent: t('couple.requested'),
    pending_received: t('couple.incoming'),
    bonded: t('couple.unbind'),
  }

  const questions: Partial<Record<Wish, Question>> = {
    withdraw: {
      title: t('couple.title'),
      message: t('couple.cancelRequest', 'Gönderdiğin çift olma isteğini geri almak istiyor musun?'),
      yes: t('couple.withdraw', 'Geri Al'),
    },
    end: {
      title: t('couple.unbindTitle'),
      message: t(
        'cpProfile.clearTip',
        'Yakın Arkadaşınızı kaldırdıktan sonra bağınız sona erer; yakınlık puanınız korunur.',
      ),
      icon: 'heart-dislike-outline',
      yes: t('couple.unbind'),
    },
  }
  const { run, busy } = useAction({
    ask(wish: Wish) {
      const question = questions[wish]
      return question ? { ...look, no: t('couple.cancel'), danger: true, ...question } : null
    },
    send: (wish) => sendWish(userId, wish),
    done(_answer, wish) {
      changeStatus(userId, wish === 'accept' ? 'bonded' : 'none')
      void reloadCouples(userId)
    },
    failed(error) {
      dialog.fail(error)
      // The other side may have changed its mind meanwhile.
      void reloadCouples(userId)
    },
  })

  function press() {
    if (status === 'bonded') run('end')
    else if (status === 'pending_sent') run('withdraw')
    else if (status === 'pending_received') answer()
    else go('Relationship', { userId, userName: profile?.username, userAvatar: profile?.profilePicture ?? '' })
  }
  const answer = () =>
    showAlert({
      ...look,
      title: t('couple.title'),
      message: t('couple.incoming'),
      buttons: [
        { text: t('couple.accept'), onPress: () => run('accept') },
        { text: t('couple.decline'), style: 'destructive', onPress: () => run('decline') },
        { text: t('couple.cancel'), style: 'cancel' },
      ],
    })

  const isBonded = status === 'bonded'
  return (
    <Pressable
      role="button"
      aria-label={label[status]}
      aria-busy={busy}
      disabled={busy || isPending}
      onPress={press}
      style={({ pressed }) => [styles.button, isBonded && styles.filled, (pressed || busy) && styles.faint]}
    >
      <Icon name={icons[status] ?? icons.none} size={20} color={isBonded ? colors.white : colors.accent} />
    </Pressable>
  )
}

const icons: Record<Status, IconName> = {
  none: 'heart-outline',
  pending_sent: 'time-outline',
  pending_received: 'mail-unread-outline',
  bonded: 'heart',
}

const look = { icon: 'heart-outline', iconColor: colors.accent } as const

function sendWish(userId: string, wish: Wish): Promise<unknown> {
  if (wish === 'end') return unbindCouple(userId)
  if (wish === 'withdraw') return cancelCoupleRequest(userId)
  return respondCoupleRequest(userId, wish === 'accept')
}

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
