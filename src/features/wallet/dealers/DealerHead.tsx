import type { Dealer } from '@protocol/dealer'
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { Avatar } from '@/features/people/Avatar'
import { isolate } from '@/i18n/isolate'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { colors, spacing, typography } from '@/ui/theme'

/** Whom people are about to trust with their money: the verified mark stands in plain view. */
export const DealerHead = ({ dealer, children }: { dealer: Dealer; children?: ReactNode }) => {
  const t = useText('common')
  const { username = '', profilePicture, coindealerInfo } = dealer
  return (
    <View style={styles.head}>
      <Avatar
        uri={profilePicture}
        name={username || t('user')}
        size={84}
        ring={{ color: colors.primaryBorder, width: 2 }}
      />
      <View style={styles.line}>
        <Text numberOfLines={1} style={styles.name}>
          {username || t('user')}
        </Text>
        {coindealerInfo?.isVerified && <Icon name="checkmark-circle" size={22} color={colors.success} />}
      </View>
      <Text style={styles.handle}>{isolate(`@${username}`)}</Text>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  head: { alignItems: 'center', gap: spacing.xs },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.s6, maxWidth: '100%' },
  name: { ...typography.h1, flexShrink: 1, color: colors.text },
  handle: { ...typography.body, color: colors.textSecondary },
})
