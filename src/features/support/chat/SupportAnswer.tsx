import { StyleSheet, Text, View } from 'react-native'
import { openAppLink } from '@/core/pages/links'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { type Action, ActionList } from '@/ui/lists/ActionList'
import { colors, spacing, typography } from '@/ui/theme'
import type { SupportLine } from './supportLines'
import { useSupportView } from './supportView'

/** Below the text of the assistant: where it leads, and whether it helped. */
export function SupportAnswer({ line }: { line: SupportLine }) {
  const t = useText('screens')
  const { own, bot } = useSupportView()
  const { link, linkLabel, feedback } = line
  // The staff only read it.
  if (own === 'staff') return null
  return (
    <>
      {link && (
        <View style={styles.link}>
          <Button
            kind="outline"
            icon="arrow-forward"
            label={linkLabel || t('supportChat.open')}
            onPress={() => openAppLink(link)}
          />
        </View>
      )}
      {(bot || feedback === 'up') && (
        <View style={styles.verdict}>
          <Verdict line={line} />
        </View>
      )}
    </>
  )
}

function Verdict({ line }: { line: SupportLine }) {
  const t = useText('screens')
  const { bot } = useSupportView()
  if (line.feedback === 'up') return <Text style={styles.said}>{t('supportChat.helpfulThanks')}</Text>
  if (!bot) return null
  if (!line.feedback) {
    const verdicts: Action[] = [
      { label: t('supportChat.helpful'), icon: 'thumbs-up-outline', run: () => bot.judge(line, true) },
      { label: t('supportChat.notHelpful'), icon: 'thumbs-down-outline', run: () => bot.judge(line, false) },
    ]
    return <ActionList look="bar" items={verdicts} />
  }
  if (bot.agent) {
    const said = t(bot.agent === 'there' ? 'supportChat.agentOnIt' : 'supportChat.subQueueNoPos')
    return <Text style={styles.said}>{said}</Text>
  }
  return <Button icon="headset" label={t('supportChat.connectAgent')} busy={bot.isConnecting} onPress={bot.connect} />
}

const styles = StyleSheet.create({
  link: { marginTop: spacing.sm },
  verdict: { marginTop: spacing.sm, paddingTop: spacing.sm, borderTopWidth: 1, borderTopColor: colors.border },
  said: { ...typography.bodySm, color: colors.textSecondary },
})
