import { useNavigation, useNavigationState, useRoute } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useFocusBackHandler } from '@/core/pages/useFocusBackHandler'
import { KeyboardArea, useFootPad } from '@/platform/screen/keyboard'
import { GradientBox } from './GradientBox'
import { PageHeader } from './PageHeader'
import { colors } from './theme'

export type ScreenProps = {
  title: string
  subtitle?: string
  right?: ReactNode
  /** Colours behind the header, and what stands there below the title. */
  hero?: { colors: readonly [string, string, ...string[]]; children: ReactNode }
  /** Behind everything else on the page. */
  backdrop?: ReactNode
  /** Instead of going back, for the arrow and the back action alike. */
  onBack?: () => void
  /** The same for the arrow alone. */
  onArrow?: () => void
  children?: ReactNode
}

/** A full page: insets, header with the way back, keyboard. */
export function Screen({ title, subtitle, right, hero, backdrop, onBack, onArrow, children }: ScreenProps) {
  const navigation = useNavigation()
  const route = useRoute()
  const insets = useSafeAreaInsets()
  const paddingBottom = useFootPad()
  // Tabs and the first page have nothing to go back to.
  const isFirst = useNavigationState((state) => state.type !== 'stack' || state.routes[0]?.key === route.key)

  useFocusBackHandler(() => {
    onBack?.()
    return onBack !== undefined
  })

  const back = onArrow ?? onBack ?? (isFirst ? undefined : navigation.goBack)
  const header = <PageHeader title={title} subtitle={subtitle} right={right} onBack={back} />

  return (
    <KeyboardArea style={[styles.page, { paddingBottom }]}>
      {backdrop && (
        <View aria-hidden style={styles.backdrop}>
          {backdrop}
        </View>
      )}
      {hero ? (
        <GradientBox colors={hero.colors} start={topLeft} end={bottomRight} style={{ paddingTop: insets.top }}>
          {header}
          {hero.children}
        </GradientBox>
      ) : (
        <View style={{ paddingTop: insets.top }}>{header}</View>
      )}
      <View style={styles.content}>{children}</View>
    </KeyboardArea>
  )
}

const topLeft = { x: 0, y: 0 }
const bottomRight = { x: 1, y: 1 }

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
  backdrop: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  content: { flex: 1 },
})
