import { useText } from '@/i18n/useText'
import { Accordion } from '@/ui/lists/Accordion'
import { RightsFooter } from '@/ui/RightsFooter'
import { SettingsPage } from './SettingsPage'

/** What the service offers to those who want to be left alone. */
export function PrivacyScreen() {
  const t = useText('screens')
  return (
    <SettingsPage title={t('privacy.title')}>
      <Accordion
        items={[
          { title: t('privacy.blocklistTitle'), body: t('privacy.blocklistDesc') },
          { title: t('privacy.hideCountryTitle'), body: t('privacy.hideCountryDesc') },
          { title: t('privacy.strangerModeTitle'), body: t('privacy.strangerModeDesc') },
          { title: t('privacy.privateAccountTitle'), body: t('privacy.privateAccountDesc') },
        ]}
      />
      <RightsFooter />
    </SettingsPage>
  )
}
