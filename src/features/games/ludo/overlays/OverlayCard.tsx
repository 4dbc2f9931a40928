import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { useText } from '@/i18n/useText'
import { useTakesFocus } from '@/platform/screen/useTakesFocus'
import { GradientBox } from '@/ui/GradientBox'
import { IconButton } from '@/ui/IconButton'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, motion, radius, spacing, typography } from '@/ui/theme'
import { ludoColors } from '../ludoColors'
import { Backdrop } from './Backdrop'

type OverlayCardProps = {
  title: string
  /** A picture on the upper edge, in place of the written title and its close button. */
  banner?: string
  /** Without a title to read: the card shows for itself. */
  isBare?: boolean
  onClose?: () => void
  children: ReactNode
}

/** A card over the table. */
export function OverlayCard({ title, banner, isBare, onClose, children }: OverlayCardProps) {
  const hasHeader = !banner && !isBare
  const focus = useTakesFocus()
  return (
    <Backdrop onPress={onClose} isOnlyWayOut={isBare}>
      <Animated.View {...focus} role="dialog" aria-modal aria-label={title} style={[styles.frame, appearing]}>
        {banner && <FrescoImage source={banner} resizeMode="contain" style={styles.banner} />}
        <GradientBox colors={ludoColors.card} style={[styles.card, banner !== undefined && styles.belowBanner]}>
          {hasHeader && onClose && <Header title={title} onClose={onClose} />}
          {children}
        </GradientBox>
      </Animated.View>
    </Backdrop>
  )
}

function Header({ title, onClose }: { title: string; onClose: () => void }) {
  const t = useText('common')
  return (
    <View style={styles.header}>
      <Text role="heading" numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      <View style={styles.close}>
        <IconButton icon="close" label={t('buttons.close')} onPress={onClose} />
      </View>
    </View>
  )
}

const appearing = {
  animationName: { from: { opacity: 0, transform: [{ scale: 0.85 }] } },
  animationDuration: motion.duration.base,
} as const

const BANNER = 120
const OVERLAP = 44

const styles = StyleSheet.create({
  frame: {
    width: '88%',
    maxWidth: 420,
    maxHeight: '96%',
  },
  banner: { alignSelf: 'center', height: BANNER, aspectRatio: 900 / 425, marginBottom: -OVERLAP, zIndex: 1 },
  card: {
    flexShrink: 1,
    padding: spacing.md,
    gap: spacing.md,
    borderWidth: 2,
    borderColor: ludoColors.edge,
    borderRadius: radius.xxl,
    boxShadow: '0 10px 40px rgba(0,0,0,0.6)',
  },
  belowBanner: { paddingTop: OVERLAP + spacing.sm },
  header: { minHeight: 40, justifyContent: 'center', paddingHorizontal: 44 },
  title: { ...typography.h2, color: colors.text, textAlign: 'center' },
  close: { position: 'absolute', top: 0, right: 0 },
})
