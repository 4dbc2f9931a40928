import type { GloryItem } from '@protocol/users'
import { StyleSheet, Text, View } from 'react-native'
import { knownNumber } from '@/core/records'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'

/** A gift with how often it was given, or a car. `mark`: what stands on the one in use. */
export function GloryTile({ item: { name, imageUrl, count, isEquipped }, mark }: { item: GloryItem; mark: string }) {
  return (
    <View style={styles.tile}>
      <View style={[styles.frame, isEquipped && styles.inUse]}>
        <View accessible role="img" aria-label={name} style={styles.picture}>
          <FrescoImage source={imageUrl} resizeMode="contain" style={styles.fill} />
        </View>
        {isEquipped && (
          <Text numberOfLines={1} style={styles.mark}>
            {mark}
          </Text>
        )}
      </View>
      {knownNumber(count) !== undefined && <Text style={styles.count}>{`x${count}`}</Text>}
    </View>
  )
}

const styles = StyleSheet.create({
  // Half the space between two of them.
  tile: { padding: spacing.s4, alignItems: 'center', gap: spacing.s2 },
  frame: {
    width: '100%',
    aspectRatio: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.lg,
    borderWidth: 1,
    borderColor: palette.glass.border,
    backgroundColor: palette.glass.base,
  },
  inUse: { borderColor: colors.primaryBorder, backgroundColor: colors.primaryFade },
  picture: { width: '72%', aspectRatio: 1 },
  fill: { width: '100%', height: '100%' },
  mark: {
    ...typography.xs,
    position: 'absolute',
    top: spacing.s4,
    right: spacing.s4,
    maxWidth: '90%',
    paddingHorizontal: spacing.s6,
    borderRadius: radius.full,
    overflow: 'hidden',
    fontWeight: typography.weight.bold,
    color: colors.black,
    backgroundColor: colors.primary,
  },
  count: { ...typography.bodySm, fontWeight: typography.weight.semibold, color: colors.textSecondary },
})
