import type { Family } from '@protocol/family'
import { StyleSheet, Text, View } from 'react-native'
import { numberOf } from '@/core/records'
import { Icon } from '@/ui/Icon'
import { colors, spacing, typography } from '@/ui/theme'
import { bannerHalo } from './familyArt'

type MemberCountProps = { family: Pick<Family, 'memberCount' | 'maxMembers'>; color?: string }

/** "12/50": how many belong to a family, and how many may. */
export function MemberCount({ family: { memberCount, maxMembers }, color = colors.textSecondary }: MemberCountProps) {
  return (
    <View style={styles.count}>
      <Icon name="people" size={16} color={color} />
      <Text numberOfLines={1} style={[styles.text, { color }]}>
        {numberOf(memberCount)}
        {maxMembers ? `/${maxMembers}` : ''}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  count: { flexDirection: 'row', alignItems: 'center', gap: spacing.xs },
  text: { ...typography.bodySm, ...bannerHalo, fontWeight: typography.weight.semibold },
})
