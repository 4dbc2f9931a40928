import { SUPPORT_TOPICS, type SupportTopic } from '@protocol/support'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { Button } from '@/ui/Button'
import { FormField } from '@/ui/forms/FormField'
import { FormSection } from '@/ui/forms/FormSection'
import { RadioTiles } from '@/ui/forms/RadioTiles'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { staffClose } from '../staffSupportApi'
import { SUPPORT_TOPIC_TR } from '../supportWords'
import { type StaffChat, tellRefused } from './staffChat'

const MAX_NOTE = 500
const topics = SUPPORT_TOPICS.map((value) => ({ value, label: SUPPORT_TOPIC_TR[value] }))

type CloseSheetProps = { chat: StaffChat; topic?: SupportTopic | null; visible: boolean; onClose: () => void }

/** Ends a chat. What was noted stays until that has worked. */
export function CloseSheet({ chat, topic, visible, onClose }: CloseSheetProps) {
  const [note, setNote] = useState('')
  const [chosen, setChosen] = useState<SupportTopic | null>(null)
  const about = chosen ?? topic ?? null
  const end = useAction({
    send: () => staffClose(chat.sessionId, note.trim(), about ?? undefined),
    refresh: chat.thread.catchUp,
    done: () => setNote(''),
    failed: tellRefused,
  })
  const close = () => {
    setChosen(null)
    onClose()
  }
  return (
    <Sheet
      kind="bottom"
      title="Sohbeti kapat"
      visible={visible}
      busy={end.busy}
      onClose={close}
      footer={<Button kind="danger" label="Kapat" busy={end.busy} onPress={() => end.run().then(close)} />}
    >
      <View style={styles.form}>
        <Text style={styles.text}>Kullanıcıya puanlama sorulur. Not sadece ekip içinde görünür.</Text>
        <FormSection title="Konu (raporlar için)">
          <RadioTiles isWrapped label="Konu" items={topics} value={about} onChange={setChosen} />
        </FormSection>
        <FormField
          kind="lines"
          placeholder="Kapanış notu (isteğe bağlı)"
          value={note}
          max={MAX_NOTE}
          onChange={setNote}
        />
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  form: { gap: spacing.lg },
  text: { ...typography.bodySm, color: colors.textSecondary },
})
