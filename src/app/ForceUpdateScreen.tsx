import { View } from 'react-native'
import { useText } from '@/i18n/useText'
import { spacing } from '@/ui/theme'
import { GateButton, GatePage, openAddress } from './GatePage'

/** There is no way past this page: the service no longer works with this version. */
export function ForceUpdateScreen({ appDownloadLink = '' }: { appDownloadLink?: string }) {
  const t = useText('components')
  const update = t('forceUpdate.updateNow')
  const download = () => {
    if (appDownloadLink) openAddress(appDownloadLink, { title: update, address: appDownloadLink })
  }
  return (
    <GatePage
      icon="cloud-download-outline"
      title={t('forceUpdate.title')}
      message={t('forceUpdate.message')}
      note={{ icon: 'shield-checkmark-outline', text: t('forceUpdate.info') }}
    >
      <View style={{ alignSelf: 'stretch', marginTop: spacing.md }}>
        <GateButton label={update} icon="download-outline" onPress={download} />
      </View>
    </GatePage>
  )
}
