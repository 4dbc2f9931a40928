import { memo, type ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { palette, radius } from '@/ui/theme'
import type { UserLine } from './chatTypes'

type Props = { bubble: UserLine['bubble']; children: ReactNode; style?: StyleProp<ViewStyle> }

/** What surrounds a text: the sender's own picture, stretched to its size, or a plain bubble. */
export const MessageBubble = memo(function MessageBubble({ bubble, children, style }: Props) {
  if (!bubble?.imageUrl) return <View style={[styles.plain, style]}>{children}</View>
  return (
    <View style={[styles.framed, style]}>
      <FrescoImage source={bubble.imageUrl} resizeMode="stretch" style={StyleSheet.absoluteFill} />
      <View style={styles.inner}>{children}</View>
    </View>
  )
})

const space = { paddingVertical: 9, paddingHorizontal: 12 }

const styles = StyleSheet.create({
  plain: {
    ...space,
    alignSelf: 'flex-start',
    maxWidth: '85%',
    borderWidth: 1,
    borderColor: palette.cyan.edge,
    borderRadius: radius.r16,
    borderTopLeftRadius: radius.r4,
    backgroundColor: palette.overlay.base,
  },
  framed: {
    alignSelf: 'flex-start',
    minWidth: 100,
    maxWidth: '95%',
    paddingVertical: 2,
    paddingHorizontal: 25,
  },
  inner: space,
})
