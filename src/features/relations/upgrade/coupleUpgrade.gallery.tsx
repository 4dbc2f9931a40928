import type { CpUpgradeConfig } from '@protocol/relations'
import { useState } from 'react'
import { BASE_URL } from '@/core/config'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { Example } from '@/ui/Example'
import { CpRelationConfirmDialog } from './CpRelationConfirmDialog'
import { UpgradeButton } from './UpgradeButton'
import { UpgradeOffer } from './UpgradeOffer'
import { changeQuestion, upgradeChoice } from './upgradeChoice'

const labels = ['Gerçek Aşk', 'En İyi Arkadaş', 'Sonsuza kadar ayrılmaz ikili', 'Kız Kardeş']
const config: CpUpgradeConfig = {
  enabled: true,
  bonded: true,
  types: labels.map((label, order) => ({ key: label, label, order, price: 300, days: 7, enabled: true })),
  saleType: labels[0],
  saleLabel: labels[0],
  saleDaysLeft: 3,
  inviteHours: 72,
}
const waiting: CpUpgradeConfig = { ...config, types: config.types?.slice(0, 1), saleInvite: { mine: true } }
const can = { partnerAvatar: `${BASE_URL}/art/avatar/can.webp`, partnerName: 'Can', level: 4 }
const long = { partnerName: 'Maximiliane Konstantinopolitanska 🌸🌸' }
const nothing = () => {}

/** What couples buy, and what they are asked. */
export function Gallery() {
  const t = useText('screens')
  const [picked, setPicked] = useState('')
  const [isOpen, setOpen] = useState(false)
  const choice = upgradeChoice(config, picked)
  return (
    <>
      <Example name="Several to choose from">
        <UpgradeOffer {...can} config={config} choice={choice} busy={false} onPick={setPicked} />
        <UpgradeButton choice={choice} busy={isOpen} onPress={() => setOpen(true)} />
      </Example>
      <Example name="One, while another waits for an answer; a long name without a picture">
        <UpgradeOffer {...long} config={waiting} choice={upgradeChoice(waiting)} busy={false} onPick={nothing} />
        <UpgradeButton choice={upgradeChoice(waiting)} busy={false} onPress={nothing} />
      </Example>
      <Example name="The question before it">
        <Button kind="quiet" label="Ask" onPress={() => setOpen(true)} />
      </Example>
      <CpRelationConfirmDialog
        visible={isOpen}
        content={changeQuestion(t, config, choice, long.partnerName, Date.now())}
        busy={false}
        onCancel={() => setOpen(false)}
        onConfirm={() => setOpen(false)}
      />
    </>
  )
}
