import { useEffect, useEffectEvent, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { useUncovered } from '@/core/pages/useUncovered'
import { useBehind } from '@/platform/screen/behind'
import { motion } from '@/ui/theme'
import type { PageEntranceProps } from './PageEntrance.types'

const from: { [Name in NonNullable<PageEntranceProps['animation']>]?: string } = {
  slide_from_bottom: 'translateY(40%)',
  slide_from_right: 'translateX(40%)',
  fade: 'none',
}

/** In a browser the stack only swaps pages, so they come in from here, and get back the focus they had. */
export function PageEntrance({ animation = 'default', children }: PageEntranceProps) {
  const page = useRef<View>(null)
  const enter = useEffectEvent(() => {
    if (matchMedia('(prefers-reduced-motion: reduce)').matches) return
    const element = page.current as unknown as HTMLElement | null
    element?.animate([{ opacity: 0, transform: from[animation] ?? 'translateX(12%)' }, {}], {
      duration: motion.duration.base,
      easing: `cubic-bezier(${motion.easing.decelerate.join()})`,
    })
  })

  // Once, when the page opens. A style would play again whenever a page above it closes.
  useEffect(() => enter(), [])

  return (
    <View ref={page} style={styles.page}>
      <View {...useBehind(!useUncovered())} style={styles.page}>
        {children}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({ page: { flex: 1 } })
