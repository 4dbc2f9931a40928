import { Linking } from 'react-native'
import { useText } from '@/i18n/useText'
import { IconButton } from '@/ui/IconButton'

/** Many sites refuse to lie inside another page. */
export function NewTabButton({ address }: { address: string }) {
  const t = useText('screens')
  const label = t('webView.newTab')
  return <IconButton isPlain icon="open-outline" label={label} onPress={() => Linking.openURL(address)} />
}
