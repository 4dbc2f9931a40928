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
          title: t('cpCenter.cardHide', 'Yakın Arkadaş kartını gizle'),
          message: couple.profileBound ? t('cpSettings.hideBoundTip', HIDE_BOUND) : t('cpSettings.hideTip', HIDE),
          icon: 'eye-off-outline',
          yes: t('cpSettings.hide', 'Gizle'),
          no,
          danger: true,
        }
      }
      if (kind !== 'bind' || !couple.hidden) return null
      return {
        title: t('cpSettings.bindTitle', 'Bağla'),
        message: t('cpSettings.bindHiddenTip', BIND_HIDDEN, { name: couple.partner.username ?? '' }),
        icon: 'link-outline',
        iconColor: colors.primary,
        yes: t('cpSettings.bind', 'Bağla'),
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

const HIDE_BOUND =
  'Onunla bağlantı kurdunuz. Yakın Arkadaşı gizlerseniz, onunla bağlantınız kesilecek. Devam etmek istiyor musunuz?'
const HIDE = 'Kartı gizlersen profilinde görünmez; profil bağlantısı da kalkar. Devam etmek istiyor musun?'
const BIND_HIDDEN =
  '{{name}} öğesini gizlediniz. İlişkiyi bağladığınızda bu gizleme kaldırılacaktır. Devam etmek istediğinizden emin misiniz?'
