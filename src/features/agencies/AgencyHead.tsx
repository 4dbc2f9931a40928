import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { circle } from '@/ui/circle'
import { Icon } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, spacing, typography } from '@/ui/theme'

type AgencyHeadProps = {
  name: string
  logo?: string | null
  role: string
  right?: ReactNode
  children?: ReactNode
}

export const AgencyHead = ({ name, logo, role, right, children }: AgencyHeadProps) => (
  <View style={styles.head}>
    {logo ? (
      <FrescoImage source={logo} resizeMode="contain" style={styles.logo} />
    ) : (
      <View style={[styles.logo, styles.empty]}>
        <Icon name="business-outline" size={28} color={colors.primary} />
      </View>
    )}
    <View style={styles.words}>
      <Text numberOfLines={2} style={styles.name}>
        {name}
      </Text>
      <Text style={styles.role}>{role}</Text>
      {children}
    </View>
    {right}
  </View>
)

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: spacing.md },
  logo: circle(64),
  empty: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.primaryFade },
  words: { flex: 1, alignItems: 'flex-start', gap: 2 },
  name: { ...typography.h2, color: colors.text },
  role: { ...typography.bodySm, color: colors.primary },
})
