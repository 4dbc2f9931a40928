import type { CpUpgradeType, PaidAnswer } from '@protocol/relations'
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { payOnce } from '@/core/calls/payOnce'
import { serverNow } from '@/core/serverClock'
import { useSpend } from '@/features/wallet/useSpend'
import { useText } from '@/i18n/useText'
import { IconButton } from '@/ui/IconButton'
import { StateView } from '@/ui/StateView'
import { dialog } from '@/ui/sheets/dialog'
import { shieldPresses } from '@/ui/sheets/pressShield'
import { Sheet } from '@/ui/sheets/Sheet'
import { upgradeName } from '../coupleTypes'
import { CP } from '../cpArt'
import { useCpAssetUrl } from '../cpAssets'
import { commitCpUpgrade } from '../cpUpgradeApi'
import { useUpgradeTexts } from '../pair/UpgradeCard'
import { failOffer, tellOfOffer, tellShort } from '../pair/useOfferAnswers'
import { upgradeQuery } from '../relationQueries'
import { relationsChanged } from '../relationsChanged'
import { CpRelationConfirmDialog } from './CpRelationConfirmDialog'
import { UpgradeButton } from './UpgradeButton'
import { UpgradeOffer } from './UpgradeOffer'
import { changeQuestion, isInvitation, type UpgradeChoice, upgradeChoice } from './upgradeChoice'

export type CpUpgradeSheetProps = {
  visible: boolean
  /** The viewer's partner. */
  userId: string
  myAvatar?: string | null
  myFrame?: string | null
  partnerAvatar?: string | null
  partnerFrame?: string | null
  partnerName?: string
  /** Of the couple. */
  level?: number
  onClose: () => void
}

/** Where a couple's bond becomes something special for some days. Whatever is bought shows on every page by itself. */
export function CpUpgradeSheet({ visible, userId, onClose, ...pair }: CpUpgradeSheetProps) {
  const t = useText('screens')
  const { title } = useUpgradeTexts()
  const art = useCpAssetUrl('relation_upgrade_top')
  const query = useQuery({ ...upgradeQuery(userId), enabled: visible })
  const [picked, setPicked] = useState('')
  const [asked, setAsked] = useState({ isOpen: false, content: '' })
  const config = query.data
  const choice = upgradeChoice(config, picked)
  const { chosen, types } = choice
  const content = changeQuestion(t, config, choice, pair.partnerName ?? '', serverNow())
  const stopAsking = () => setAsked((last) => ({ ...last, isOpen: false }))
  const { run, busy } = usePurchase(userId, choice, () => {
    setPicked('')
    onClose()
  })

  function press() {
    if (!chosen) return
    if (!content) return run(chosen)
    // The second half of a double tap would close the question.
    shieldPresses()
    setAsked({ isOpen: true, content })
  }
  return (
    <>
      <Sheet
        visible={visible}
        kind="bottom"
        busy={busy}
        title={title}
        art={art}
        artRatio={56 / 75}
        right={<HelpButton title={title} hours={config?.inviteHours ?? 0} />}
        footer={types.length > 0 && <UpgradeButton choice={choice} busy={busy} onPress={press} />}
        onClose={onClose}
      >
        {config === undefined ? (
          <StateView query={query} failed={t('cpUpgrade.loadFailed')} />
        ) : config === null || types.length === 0 ? (
          <StateView icon="heart-half-outline" title={t('cpUpgrade.unavailable')} />
        ) : (
          <UpgradeOffer {...pair} config={config} choice={choice} busy={busy} onPick={setPicked} />
        )}
      </Sheet>
      <CpRelationConfirmDialog
        // What was asked no longer holds once something has changed meanwhile.
        visible={visible && asked.isOpen && (busy || asked.content === content)}
        content={asked.content}
        busy={busy}
        onCancel={stopAsking}
        onConfirm={() => chosen && run(chosen).then(stopAsking)}
      />
    </>
  )
}

/** The coins go at once, and come back unless the partner agrees. More days of what runs need no answer. */
function usePurchase(userId: string, { mode }: UpgradeChoice, bought: () => void) {
  const t = useText('screens')
  const texts = useUpgradeTexts()
  return useSpend<CpUpgradeType, PaidAnswer>({
    what: ({ key }) => `upgrade ${key} with ${userId}`,
    price: ({ price }) => price,
    // All else has been asked by a card of its own.
    ask: ({ key, label, days, price }) =>
      mode !== 'first'
        ? null
        : {
            title: texts.title,
            message: t('cpUpgrade.confirmBuy', { label: upgradeName(t, key, label), count: days, price }),
            icon: 'heart',
            iconColor: CP.pink,
            yes: t('cpCenter.confirmCaps'),
            no: t('cpCenter.cancelCaps'),
          },
    short: () => tellShort(texts),
    send: (type) => payOnce((options) => commitCpUpgrade(userId, type.key, options)),
    refresh: relationsChanged,
    done(answer) {
      bought()
      tellOfOffer(texts.title, isInvitation(answer, mode) ? t('cpUpgrade.invitePending') : texts.applied)
    },
    failed: (error) => failOffer(error, texts),
  })
}

function HelpButton({ title, hours }: { title: string; hours: number }) {
  const t = useText('screens')
  const common = useText('common')
  const tell = () => {
    const message = t('cpUpgrade.help', { hours })
    dialog.tell({ title, message, icon: 'help-circle-outline', iconColor: CP.pink })
  }
  return <IconButton icon="help-circle-outline" label={common('buttons.help')} onPress={tell} />
}
