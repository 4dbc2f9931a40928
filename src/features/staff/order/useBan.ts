import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { keptAWhile } from '@/core/queryClient'
import { useText } from '@/i18n/useText'
import { dialog } from '@/ui/sheets/dialog'
import { useAction } from '@/ui/useAction'
import { type BanDraft, banProblem, noBan } from './banChecks'
import { getBanCategories, modAddBanEvidence, modBanUser } from './moderationApi'
import type { Order } from './OrderSheet'

/** What a ban needs before it can be sent, and the way there. Without a draft it rests. */
export function useBan({ userId, maxBanDays: max }: Order, draft: BanDraft | undefined, onBanned: () => void) {
  const t = useText('liveRoom')
  const ban = draft ?? noBan
  const topics = useQuery({
    ...keptAWhile,
    queryKey: ['mod', 'topics'],
    queryFn: getBanCategories,
    enabled: draft !== undefined,
  })
  const [isPicking, setPicking] = useState(false)
  const { run, busy } = useAction({
    send: () => sendBan(userId, ban),
    done: (hasEvidence) => {
      onBanned()
      dialog.tell({
        title: t('mod.done'),
        message: t(hasEvidence ? 'mod.banned' : 'mod.banEvidenceFailed'),
        tone: hasEvidence ? 'success' : 'warning',
      })
    },
    failed: (error) => dialog.fail(error, { title: t('mod.failed'), icon: 'alert-circle-outline', withCode: false }),
  })
  const submit = () => {
    const problem = banProblem(ban, topics.data ?? [], max)
    if (!problem) return run()
    dialog.tell({ title: t('mod.failed'), message: t(`mod.${problem}`, { max: max ?? 0 }), tone: 'warning' })
  }
  return { topics, busy, isPicking, setPicking, submit }
}

/** Whether all has arrived. Without the evidence, the ban stands. */
async function sendBan(userId: string, { topic, title, note, days, evidence }: BanDraft): Promise<boolean> {
  await modBanUser(userId, { category: topic, titleKey: title, detail: note.trim(), duration: Number(days) })
  if (evidence.length === 0) return true
  return modAddBanEvidence(userId, evidence).then(
    () => true,
    () => false,
  )
}
