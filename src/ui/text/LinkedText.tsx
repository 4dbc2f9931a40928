import { Linking, type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native'
import { i18n } from '@/i18n/i18n'
import { markBefore } from '@/i18n/isolate'
import { dialog } from '../sheets/dialog'
import { paragraph } from '../theme'
import { linkParts, linkTarget } from './linkParts'

export type LinkedTextProps = {
  children: string
  style?: StyleProp<TextStyle>
  linkStyle?: StyleProp<TextStyle>
  numberOfLines?: number
  /** Leaves addresses as plain text. */
  disabled?: boolean
}

/** What people wrote. Addresses in it open in the browser, once the reader has seen where they lead. */
export function LinkedText({ children, style, linkStyle, numberOfLines, disabled }: LinkedTextProps) {
  const text = typeof children === 'string' ? children : ''
  const parts = disabled ? [{ text, isLink: false }] : linkParts(text)
  // Addresses have letters of the left in every language.
  const words = parts.map((part) => (part.isLink ? '' : part.text)).join(' ')
  return (
    <Text style={[style, paragraph]} numberOfLines={numberOfLines}>
      {markBefore(words)}
      {parts.map((part, i) =>
        part.isLink ? (
          <Text
            key={i}
            role="link"
            suppressHighlighting
            onPress={() => openLink(part.text)}
            style={[styles.link, linkStyle]}
          >
            {part.text}
          </Text>
        ) : (
          part.text
        ),
      )}
    </Text>
  )
}

async function openLink(link: string): Promise<void> {
  const { url, host } = linkTarget(link)
  const t = i18n.bind('components')
  const isWanted = await dialog.ask({
    title: t('openLink.title'),
    message: t('openLink.message', { host }),
    icon: 'link-outline',
    no: t('openLink.no'),
    yes: t('openLink.yes'),
  })
  // Nothing on this phone may be able to open it.
  if (isWanted) await Linking.openURL(url).catch(() => {})
}

const styles = StyleSheet.create({ link: { textDecorationLine: 'underline' } })
