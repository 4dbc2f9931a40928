import { useState } from 'react'
import { useText } from '@/i18n/useText'
import { ActionList } from '@/ui/ActionList'
import { Button } from '@/ui/Button'
import { dialog } from '@/ui/dialog'
import type { QuestionSheetProps } from '@/ui/questionStore'
import { Sheet } from '@/ui/Sheet'
import { colors } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { BanForm } from './BanForm'
import { type BanDraft, noBan } from './banChecks'
import { type OrderDeed, orderDeeds } from './orderDeeds'

/** Whom it is about, and what the viewer may do. */
export type Order = {
  userId: string
  name: string
  roomId: string | null
  isAppStaff: boolean
  maxBanDays: number | null
  /** Begun earlier. */
  ban?: BanDraft
}

/** `ban`: begun, and not sent yet. */
export type OrderOutcome = { isDone: boolean; ban?: BanDraft }

/** Keeps order: takes somebody out, or takes off what they may not show. */
export function OrderSheet({
  question: order,
  answer,
  ...sheet
}: { question: Order } & QuestionSheetProps<OrderOutcome>) {
  const t = useText('liveRoom')
  const { name, isAppStaff } = order
  const [ban, setBan] = useState(order.ban)
  const [isBanning, setBanning] = useState(false)
  const { run, busy, arg } = useAction({
    ask: ({ label, question }: OrderDeed) => ({
      title: label,
      message: question,
      icon: 'shield-half-outline',
      iconColor: colors.warning,
      yes: t('mod.confirm'),
      no: t('room.cancel'),
      danger: true,
    }),
    send: ({ send }) => send(),
    done: (_answer, { done }) => {
      answer({ isDone: true, ban })
      dialog.tell({ title: t('mod.done'), message: done, tone: 'success' })
    },
    failed: (error) => dialog.fail(error, { title: t('mod.failed'), icon: 'alert-circle-outline', withCode: false }),
  })
  const isBusy = busy || isBanning
  const title = ban ? t('mod.ban') : isAppStaff ? t('mod.title') : t('mod.securityTitle', 'Güvenlik')
  const close = () => answer({ isDone: false, ban })

  return (
    <Sheet {...sheet} kind="bottom" title={title} subtitle={name} busy={isBusy} onClose={close}>
      {ban ? (
        <BanForm
          order={order}
          value={ban}
          onChange={setBan}
          onBusy={setBanning}
          onCancel={() => setBan(undefined)}
          onBanned={() => answer({ isDone: true })}
        />
      ) : (
        <>
          <ActionList
            items={[
              {
                label: t('mod.ban'),
                icon: 'ban-outline',
                tone: 'danger',
                when: isAppStaff,
                disabled: busy,
                run: () => setBan(noBan),
              },
              ...orderDeeds(order, t).map((deed) => ({
                ...deed,
                disabled: busy && arg !== deed,
                busy: busy && arg?.label === deed.label,
                run: () => run(deed),
              })),
            ]}
          />
          <Button kind="quiet" label={t('room.cancel')} disabled={busy} onPress={close} />
        </>
      )}
    </Sheet>
  )
}
