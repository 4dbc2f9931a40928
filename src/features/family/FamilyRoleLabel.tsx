import { Text } from 'react-native'
import { useText } from '@/i18n/useText'
import { typography } from '@/ui/theme'
import { roleColor, shownRole } from './familyRoles'

/** What somebody is in their family, in the colour of the role. */
export function FamilyRoleLabel({ role }: { role: unknown }) {
  const t = useText('screens')
  return (
    <Text numberOfLines={1} style={[typography.sm, { color: roleColor(role), fontWeight: typography.weight.semibold }]}>
      {t(`family.role.${shownRole(role)}`)}
    </Text>
  )
}
