import type { RelationshipDetail } from '@protocol/relations'
import type { Dispatch, SetStateAction } from 'react'
import { useText } from '@/i18n/useText'
import { CpClearDialog } from '../CpClearDialog'
import { CpFriendlyPointDialog } from '../CpFriendlyPointDialog'
import { CpLevelUpDialog } from '../CpLevelUpDialog'
import { CpOperateSheet } from '../CpOperateSheet'
import type { CpPairAvatarProps } from '../CpPairAvatar'
import { heartForLevel } from '../cpArt'
import { CpUpgradeSheet } from '../upgrade/CpUpgradeSheet'
import type { PairView } from './pairPage'
import { useNewLevel } from './useNewLevel'

/** "menu": what can be done with the couple. "parting": asks before it ends. "bonded": the viewer has just said yes. */
export type PairLayer = 'points' | 'menu' | 'upgrade' | 'parting' | 'bonded'

type PairLayersProps = {
  layer: PairLayer | null
  show: Dispatch<SetStateAction<PairLayer | null>>
  detail: RelationshipDetail
  page: PairView
  faces: CpPairAvatarProps
  userId: string
  isCovered: boolean
  busy: boolean
  part: () => Promise<unknown>
  ask: () => void
}

/** What lies above the page of two people, one at a time. */
export function PairLayers(props: PairLayersProps) {
  const { layer, show, detail, page, faces, userId, isCovered, busy, part, ask } = props
  const t = useText('screens')
  const { isBonded, level, points } = page
  const news = useNewLevel(userId, level)
  const close = () => show(null)
  /** For late answers: the partner may have ended the couple meanwhile, and something else lies open. */
  const end = (mine: PairLayer) => show((now) => (now === mine ? null : now))
  const pictures = { myAvatar: faces.leftAvatar, partnerAvatar: faces.rightAvatar }
  const partner = { partnerFrame: faces.rightFrame, partnerName: faces.rightName }
  return (
    <>
      <CpFriendlyPointDialog
        {...pictures}
        {...partner}
        visible={layer === 'points'}
        myFrame={faces.leftFrame}
        points={points}
        level={level}
        nextThreshold={page.next}
        thresholds={detail.thresholds ?? []}
        heatCapMax={detail.heatCapMax}
        heatCapped={page.isCapped}
        onClose={close}
      />
      {/* The partner may end it first. */}
      <CpOperateSheet
        visible={isBonded && layer === 'menu'}
        onUpgrade={detail.upgradeEnabled ? () => show('upgrade') : undefined}
        onUnbind={() => show('parting')}
        onClose={close}
      />
      <CpUpgradeSheet
        {...pictures}
        {...partner}
        visible={isBonded && layer === 'upgrade'}
        userId={userId}
        myFrame={faces.leftFrame}
        level={level}
        onClose={() => end('upgrade')}
      />
      <CpClearDialog
        {...pictures}
        visible={isBonded && layer === 'parting'}
        message={t('cpProfile.clearTip')}
        busy={busy}
        onCancel={close}
        onConfirm={() => part().then(() => end('parting'))}
      />
      <CpLevelUpDialog
        {...pictures}
        visible={isBonded && layer === 'bonded'}
        title={t('relationship.nowCp')}
        heart={heartForLevel(level)}
        level={level}
        points={points}
        onClose={close}
      />
      <CpLevelUpDialog
        {...pictures}
        visible={news.isOpen && layer === null && !isCovered}
        level={news.level}
        points={points}
        onClose={news.close}
        onSetup={
          page.canAsk
            ? () => {
                news.close()
                ask()
              }
            : undefined
        }
      />
    </>
  )
}
