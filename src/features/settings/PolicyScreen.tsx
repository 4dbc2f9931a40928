import { type RouteProp, useRoute } from '@react-navigation/native'
import { StyleSheet, Text, View } from 'react-native'
import type { RouteParams } from '@/core/pages/routes'
import { Accordion } from '@/ui/lists/Accordion'
import { LinedCard } from '@/ui/lists/LinedCard'
import { RightsFooter } from '@/ui/RightsFooter'
import { colors, paragraph, spacing, typography } from '@/ui/theme'
import { policies } from './policies/policies'
import { SettingsPage } from './SettingsPage'

const POINT = '• '

/** What holds between the service and its people, and what they often ask. It comes with the app: no network is needed. */
export function PolicyScreen() {
  const { type } = useRoute<RouteProp<RouteParams, 'Policy'>>().params
  const { title, sections } = policies[type]
  return (
    <SettingsPage title={title}>
      {type === 'faqs' ? (
        <Accordion items={sections} />
      ) : (
        <LinedCard>
          {sections.map((section) => (
            <View key={section.title} style={styles.section}>
              <Text role="heading" aria-level={2} style={styles.title}>
                {section.title}
              </Text>
              {section.body.split('\n\n').map((paragraph) => (
                <Paragraph key={paragraph} lines={paragraph.split('\n')} />
              ))}
            </View>
          ))}
        </LinedCard>
      )}
      <RightsFooter english />
    </SettingsPage>
  )
}

/** A text of one line, or the points of a list. */
const Paragraph = ({ lines }: { lines: readonly string[] }) => (
  <View>
    {lines.map((line) => (
      <View key={line} style={styles.line}>
        {line.startsWith(POINT) && <Text style={styles.words}>{POINT}</Text>}
        <Text selectable style={[styles.words, styles.rest]}>
          {line.replace(POINT, '')}
        </Text>
      </View>
    ))}
  </View>
)

const styles = StyleSheet.create({
  section: { gap: spacing.sm, padding: spacing.lg, backgroundColor: colors.surface },
  title: { ...typography.h3, color: colors.text },
  line: { flexDirection: 'row' },
  words: { ...typography.body, ...paragraph, color: colors.textSecondary },
  rest: { flex: 1 },
})
