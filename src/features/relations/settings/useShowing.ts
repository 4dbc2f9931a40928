import { useText } from '@/i18n/useText'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import type { ListedRelation } from '../relationList'
import { bindProfile, setCpCardVisibility } from '../relationsApi'
import { relationsChanged } from '../relationsChanged'

/** Whether everybody sees a couple's card, and whether it stands on the cover. */
export type ShowWish = { kind: 'show' | 'hide' | 'bind' | 'unbind'; couple: ListedRelation }

/** What the viewer can do about who sees their couples. It asks where one thing brings another. */
export function useShowing() {
  const t = useText('screens')
  return useAction<ShowWish, unknown>({
    refresh: relationsChanged,
    ask({ kind, couple }) {
      const no = t('couple.cancel')
      if (kind === 'hide') {
        return {
          title: t('cpCenter.cardHide'),
          message: couple.profileBound ? t('cpSettings.hideBoundTip') : t('cpSettings.hideTip'),
          icon: 'eye-off-outline',
          yes: t('cpSettings.hide'),
          no,
          danger: true,
        }
      }
      if (kind !== 'bind' || !couple.hidden) return null
      return {
        title: t('cpCenter.bind'),
        message: t('cpSettings.bindHiddenTip', { name: couple.partner.username ?? '' }),
        icon: 'link-outline',
        iconColor: colors.primary,
        yes: t('cpCenter.bind'),
        no,
      }
    },
    send: ({ kind, couple: { partner } }) =>
      kind === 'show' || kind === 'hide'
        ? setCpCardVisibility(partner._id, kind)
        : bindProfile(partner._id, kind === 'bind' ? 'add' : 'del'),
    failed: (error) => dialog.fail(error, { title: t('couple.error'), icon: 'alert-circle-outline' }),
  })
}
