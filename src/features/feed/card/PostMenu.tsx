import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useFocusBackHandler } from '@/core/pages/useFocusBackHandler'
import { useText } from '@/i18n/useText'
import { pressBehind } from '@/platform/screen/pressBehind'
import { Icon } from '@/ui/Icon'
import { colors, radius, shadows, spacing, typography } from '@/ui/theme'
import { report } from '../report/report'

/** What can be done with a post of somebody else. Lies over its card. */
export function PostMenu({ postId, close }: { postId: string; close: () => void }) {
  const t = useText('screens')
  useFocusBackHandler(() => {
    close()
    return true
  })
  return (
    <View style={styles.layer}>
      <Pressable
        role="button"
        aria-label={t('common:buttons.close')}
        {...pressBehind(close)}
        style={StyleSheet.absoluteFill}
      />
      <View role="menu" style={styles.menu}>
        <Pressable
          role="menuitem"
          onPress={() => {
            close()
            void report({ reportedPostId: postId })
          }}
          style={({ pressed }) => [styles.entry, pressed && styles.pressed]}
        >
          <Icon name="flag-outline" size={20} color={colors.error} />
          <Text style={styles.label}>{t('feed.reportPost')}</Text>
        </Pressable>
      </View>
    </View>
  )
}

let closeLast = () => {}

function closeOther(close: () => void) {
  closeLast()
  closeLast = close
}

/** One menu at a time. */
export function useMenu() {
  const [isOpen, setOpen] = useState(false)
  const close = () => setOpen(false)
  const open = () => {
    closeOther(close)
    setOpen(true)
  }
  return { isOpen, open, close }
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 1 },
  menu: {
    position: 'absolute',
    top: 48,
    right: spacing.md,
    minWidth: 180,
    padding: spacing.xs,
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: colors.primaryBorder,
    backgroundColor: colors.surfaceHigh,
    ...shadows.md,
  },
  entry: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.md,
    borderRadius: radius.sm,
  },
  pressed: { backgroundColor: colors.errorFade },
  label: { ...typography.body, color: colors.error },
})
