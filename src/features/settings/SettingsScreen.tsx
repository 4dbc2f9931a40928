import { go } from '@/core/pages/navigation'
import { logout } from '@/features/auth/logout'
import { useText } from '@/i18n/useText'
import { ActionList } from '@/ui/lists/ActionList'
import { colors } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { SettingsPage } from './SettingsPage'
import { shareInvitation } from './shareInvitation'

/** Behind the gear: the account, help, preferences, and the way out. */
export function SettingsScreen() {
  const t = useText('screens')
  const inviting = useAction({ send: shareInvitation })
  const leaving = useAction({
    ask: {
      title: t('settings.logoutConfirmTitle'),
      message: t('settings.logoutConfirmMessage'),
      icon: 'log-out-outline',
      iconColor: colors.error,
      yes: t('settings.logOut'),
      no: t('common:buttons.cancel'),
      danger: true,
    },
    send: logout,
  })

  return (
    <SettingsPage title={t('settings.title')}>
      <ActionList
        look="card"
        isCalm
        items={[
          { label: t('settings.accountSecurity'), icon: 'person-outline', run: () => go('Security') },
          { label: t('settings.changePassword'), icon: 'key-outline', run: () => go('ChangePassword') },
          { label: t('settings.share'), icon: 'share-outline', run: () => inviting.run() },
        ]}
      />
      <ActionList
        look="card"
        isCalm
        items={[
          { label: t('settings.help'), icon: 'help-circle-outline', run: () => go('HelpCenter') },
          {
            label: t('settings.feedback'),
            icon: 'chatbubble-ellipses-outline',
            run: () => go('CreateTicket', { subject: 'Feedback' }),
          },
          { label: t('settings.about'), icon: 'information-circle-outline', run: () => go('About') },
          { label: t('settings.language'), icon: 'language-outline', run: () => go('Language') },
          { label: t('settings.systemSettings'), icon: 'settings-outline', run: () => go('SystemSettings') },
        ]}
      />
      <ActionList
        look="card"
        isCalm
        items={[
          {
            label: t('settings.logOut'),
            icon: 'log-out-outline',
            tone: 'danger',
            chevron: false,
            run: () => leaving.run(),
          },
        ]}
      />
    </SettingsPage>
  )
}
