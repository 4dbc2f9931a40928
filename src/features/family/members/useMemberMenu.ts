import type { FamilyMember } from '@protocol/family'
import { familyRights } from '@protocol/rules/familyRights'
import { useText } from '@/i18n/useText'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { kickMember, setFamilyRole } from '../familyApi'
import { familyPerson } from '../familyPerson'
import { useFamilyPage } from '../page/familyPage'

/** What the viewer can do about somebody in the family. */
export function useMemberMenu() {
  const t = useText('screens')
  const { familyId, viewerRole, run } = useFamilyPage()

  return async ({ user, role }: FamilyMember) => {
    const { id, name } = familyPerson(user)
    const { promote, demote } = familyRights(viewerRole, role)
    const choice = await dialog.choose({
      title: name,
      options: [
        ...(promote ? [{ key: 'admin', label: t('family.action.makeAdmin'), icon: 'shield-outline' } as const] : []),
        ...(demote
          ? [{ key: 'member', label: t('family.action.removeAdmin'), icon: 'shield-half-outline' } as const]
          : []),
        { key: 'kick', label: t('family.action.kick'), icon: 'person-remove-outline', danger: true },
      ],
    })
    if (choice === 'kick') {
      await run({
        ask: {
          title: t('family.action.kickTitle'),
          message: t('family.action.kickConfirm', { name }),
          icon: 'person-remove-outline',
          iconColor: colors.error,
          yes: t('family.action.kick'),
          no: t('common:buttons.cancel'),
          danger: true,
        },
        send: () => kickMember(familyId, id),
        done: t('family.action.kicked'),
      })
    } else if (choice) {
      await run({ send: () => setFamilyRole(familyId, id, choice), done: t('family.action.roleChanged') })
    }
  }
}
