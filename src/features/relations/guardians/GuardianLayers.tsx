import type { GuardianRelation } from '@protocol/guardians'
import { useQuery } from '@tanstack/react-query'
import { useSessionUser } from '@/core/session'
import { guardianConfigQuery } from '../guardianConfig'
import { GuardianApplyDialog } from './GuardianApplyDialog'
import { GuardianGiftSentDialog } from './GuardianGiftSentDialog'
import { GuardianRulesSheet } from './GuardianRulesSheet'
import type { GuardianActions } from './useGuardianActions'

type GuardianLayersProps = {
  partner: { name: string; avatar?: string | null }
  /** All between the viewer and that person. */
  relations: readonly GuardianRelation[]
  actions: GuardianActions
  /** Tokens are on sale, of one type or of all. */
  isShopOpen: boolean
  fixedType?: number
  closeShop: () => void
  /** In place of `closeShop`, once a token is paid for. */
  onBought?: () => void
  areRulesOpen: boolean
  showRules: (areOpen: boolean) => void
}

/** What both pages of guardians open: tokens, the rules, and word of what has been sent. */
export function GuardianLayers(props: GuardianLayersProps) {
  const { partner, relations, actions, isShopOpen, fixedType, closeShop, onBought = closeShop } = props
  const { data: config } = useQuery(guardianConfigQuery)
  const myName = useSessionUser((user) => user?.username ?? '')
  const myAvatar = useSessionUser((user) => user?.profilePicture)
  return (
    <>
      <GuardianApplyDialog
        visible={isShopOpen}
        cfg={config}
        relations={relations}
        targetName={partner.name}
        myName={myName}
        myAvatar={myAvatar}
        fixedType={fixedType}
        busy={actions.busy}
        onConfirm={(token, giftId) =>
          actions.run({ kind: 'buy', token, giftId }).then((isDone) => isDone && onBought())
        }
        onHelp={() => props.showRules(true)}
        onClose={closeShop}
      />
      <GuardianRulesSheet
        visible={props.areRulesOpen}
        avatar={partner.avatar || myAvatar}
        onClose={() => props.showRules(false)}
      />
      <GuardianGiftSentDialog {...actions.sent} />
    </>
  )
}
