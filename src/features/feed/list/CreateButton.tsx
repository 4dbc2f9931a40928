import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { circle } from '@/ui/circle'
import { GradientBox } from '@/ui/GradientBox'
import { Icon } from '@/ui/Icon'
import { colors, gradients, shadows } from '@/ui/theme'

/** Floats above the posts, at the edge of their column. */
export function CreateButton({ busy, onPress }: { busy: boolean; onPress: () => void }) {
  const t = useText('screens')
  return (
    <View style={styles.corner}>
      <Pressable
        role="button"
        aria-label={t('titles.createPost')}
        aria-busy={busy}
        disabled={busy}
        onPress={onPress}
        style={({ pressed }) => pressed && styles.pressed}
      >
        <GradientBox colors={gradients.brandSoft} style={styles.disc}>
          {busy ? <ActivityIndicator color={colors.white} /> : <Icon name="add" size={30} color={colors.white} />}
        </GradientBox>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  corner: {
    position: 'absolute',
    bottom: 30,
    width: '100%',
    maxWidth: 600,
    alignSelf: 'center',
    alignItems: 'flex-end',
    paddingRight: 24,
    pointerEvents: 'box-none',
  },
  disc: { ...shadows.gold, ...circle(54), alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.8 },
})
