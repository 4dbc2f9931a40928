import { useNavigation } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { KeyboardArea, useFootPad } from '@/platform/screen/keyboard'
import { PageHeader } from '@/ui/PageHeader'
import { colors } from '@/ui/theme'
import { SupportBadge } from './SupportBadge'

type SupportPageProps = {
  title: string
  subtitle: string
  /** A person is there. */
  isLive?: boolean
  right?: ReactNode
  children: ReactNode
}

const liveInk = { ...colors, textSecondary: colors.success }

/** A chat with support, present or past, below the face of the team. */
export function SupportPage({ title, subtitle, isLive, right, children }: SupportPageProps) {
  const navigation = useNavigation()
  return (
    <SupportFrame>
      <PageHeader
        title={title}
        subtitle={subtitle}
        lead={<SupportBadge size={34} />}
        ink={isLive ? liveInk : colors}
        right={right}
        onBack={navigation.goBack}
      />
      {children}
    </SupportFrame>
  )
}

/** Clear of the phone's own bars and of the keyboard. */
export function SupportFrame({ children }: { children: ReactNode }) {
  const { top } = useSafeAreaInsets()
  return <KeyboardArea style={[styles.page, { paddingTop: top, paddingBottom: useFootPad() }]}>{children}</KeyboardArea>
}

const styles = StyleSheet.create({
  // In a wide window, answers would stand far from questions.
  page: { flex: 1, width: '100%', maxWidth: 600, alignSelf: 'center' },
})
