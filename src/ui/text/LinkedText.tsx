import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native'
import { markBefore } from '@/i18n/isolate'
import { paragraph } from '../theme'
import { linkParts } from './linkParts'
import { openLink } from './openLink'
import { sideOf } from './sideOf'

export type LinkedTextProps = {
  children: string
  style?: StyleProp<TextStyle>
  linkStyle?: StyleProp<TextStyle>
  numberOfLines?: number
  /** Leaves addresses as plain text. */
  disabled?: boolean
  /** What a hold does around it: on phones, an address keeps the touch to itself. */
  onLongPress?: () => void
}

/** What people wrote. Addresses in it open in the browser, once the reader has seen where they lead. */
export function LinkedText({ children, style, linkStyle, numberOfLines, disabled, onLongPress }: LinkedTextProps) {
  const text = typeof children === 'string' ? children : ''
  const parts = disabled ? [{ text, isLink: false }] : linkParts(text)
  // Addresses have letters of the left in every language.
  const mark = markBefore(parts.map((part) => (part.isLink ? '' : part.text)).join(' '))
  return (
    <Text style={[style, paragraph, sideOf(mark + text)]} numberOfLines={numberOfLines}>
      {mark}
      {parts.map((part, i) =>
        part.isLink ? (
          <Text
            key={i}
            role="link"
            suppressHighlighting
            onPress={() => openLink(part.text)}
            onLongPress={onLongPress}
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

const styles = StyleSheet.create({ link: { textDecorationLine: 'underline' } })
