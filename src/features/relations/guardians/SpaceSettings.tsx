/*
 * Holds the settings sheet of one relation and the dialogs that open above it. Which of them is
 * visible follows from `step`, which the parent owns and which changes here only through `show`.
 * The sheet stays visible for each step but 'closed', so a dialog can go back to it. A confirmed
 * dialog sends its wish through `actions.run`, and everything closes once that reports success.
 */
import { CLOSE_FRIEND_OP, type GuardianConfig, type GuardianRelation } from '@protocol/guardians'
import { grouped } from '@/core/numbers'
import { useSessionUser } from '@/core/session'
import { useText } from '@/i18n/useText'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { ICON } from '../cpArt'
import { relateNameTr } from '../guardianNames'
import { GuardianMarkCloseFriendDialog } from './GuardianMarkCloseFriendDialog'
import { GuardianRevokeDialog } from './GuardianRevokeDialog'
import { GuardianSettingSheet } from './GuardianSettingSheet'
import type { pairOfGuardians } from './pairOfGuardians'
import type { GuardianActions, GuardianWish } from './useGuardianActions'
import { useUserGuardians } from './useUserGuardians'

/** What lies open: a relation's settings, and what they have led to above them. */
export type SpaceStep = 'closed' | 'settings' | 'mark' | 'unmark' | 'end' | 'extend'

type SpaceSettingsProps = {
  /**
   * At 'mark', 'unmark' and 'end' a dialog is visible together with the sheet. 'extend' is only
   * passed on to the parent through `show`.
   */
  step: SpaceStep
  show: (step: SpaceStep) => void
  /** The one last opened. It stays until all has gone. */
  relation: GuardianRelation | undefined
  /**
   * Tells whether the two are confidants, which the sheet needs, and whether a request is already
   * on its way, which `mark` checks.
   */
  pair: ReturnType<typeof pairOfGuardians>
  partner: { id: string; name: string; avatar?: string | null }
  config: GuardianConfig | null | undefined
  actions: GuardianActions
}

/** What the viewer can do about one relation with their partner. */
export function SpaceSettings({ step, show, relation, pair, partner, config, actions }: SpaceSettingsProps) {
  const t = useText('screens')
  // Without a signed-in user the id is an empty string, so the hooks below still run in the same
  // order.
  const viewerId = useSessionUser((user) => user?._id ?? '')
  const myAvatar = useSessionUser((user) => user?.profilePicture)
  // The viewer's present confidant, who may be somebody other than this partner. The dialog names
  // them as the one to be replaced, but not when they are the partner.
  const confidant = useUserGuardians(viewerId).items.find(({ closeFriend }) => closeFriend)?.partner
  const { busy, run } = actions
  // Leaving a dialog leads one step back, to the settings, and doesn't close the whole.
  const back = () => show('settings')
  // When `run` resolves to something falsy the step stays as it is, so the dialog remains open for
  // another try.
  const finish = (wish: GuardianWish) => run(wish).then((isDone) => isDone && show('closed'))
  // A missing or unreadable price becomes 0, and a fraction is rounded: 199.6 gives 200. The same
  // number is shown in the question and sent along as `price`, so the two agree.
  const cost = Math.round(Number(config?.brokenCost?.[0]) || 0)
  // False when ending costs nothing. The `filter(Boolean)` below then drops it, and the message
  // ends after its first sentence.
  const toPay = cost > 0 && t('guardian.payToEnd', { cost })
  // Shared by both questions, unmarking and ending. Closing either leads back to the settings.
  const question = { busy, myAvatar, otherAvatar: partner.avatar, onClose: back }

  // While an earlier request is unanswered no second one can be started: a notice appears, and the
  // step remains 'settings'.
  function mark() {
    if (!pair.hasAsked) show('mark')
    else dialog.tell({ title: t('guardian.confidantPending'), icon: 'hourglass-outline', iconColor: colors.gold })
  }

  return (
    <>
      <GuardianSettingSheet
        visible={step !== 'closed'}
        cfg={config}
        rel={relation}
        partnerName={partner.name}
        partnerAvatar={partner.avatar}
        isConfidant={pair.areConfidants}
        busy={busy}
        onEnd={() => show('end')}
        onMarkConfidant={mark}
        onEndConfidant={() => show('unmark')}
        onExtend={() => show('extend')}
        onClose={() => show('closed')}
      />
      <GuardianMarkCloseFriendDialog
        visible={step === 'mark'}
        busy={busy}
        card={{
          title: relateNameTr(t, relation?.relateType, config),
          level: relation?.relateLevel,
          avatar: partner.avatar,
          name: partner.name,
          valueText: t('guardian.valueLine', {
            value: grouped(relation?.guardianValue ?? 0),
          }),
        }}
        replaceName={confidant?._id === partner.id ? undefined : confidant?.username}
        onConfirm={() => finish({ kind: 'confidant', opt: CLOSE_FRIEND_OP.APPLY })}
        onClose={back}
      />
      <GuardianRevokeDialog
        {...question}
        visible={step === 'unmark'}
        icon={ICON.stampGray}
        message={t('guardian.terminateConfidant')}
        onConfirm={() => finish({ kind: 'confidant', opt: CLOSE_FRIEND_OP.DELETE })}
      />
      <GuardianRevokeDialog
        {...question}
        visible={step === 'end'}
        message={[t('guardian.clearedMsg'), toPay].filter(Boolean).join(' ')}
        onConfirm={() => finish({ kind: 'end', relateType: relation?.relateType, price: cost })}
      />
    </>
  )
}
