import { useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { FocusedView } from '@/platform/screen/FocusedView'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { OverlaySheet } from '@/ui/sheets/OverlaySheet'
import { radius, spacing, typography } from '@/ui/theme'
import { CP, cpFont, type GuidePage, useGuidePages } from './cpArt'

type CpLevelGuideProps = {
  visible: boolean
  /** From which level on two friends can become a couple. */
  inviteLevel: number
  onClose: () => void
}

/** Explains the page of a couple, one picture after another. Without pictures it isn't there. */
export function CpLevelGuide({ visible, ...guide }: CpLevelGuideProps) {
  const pages = useGuidePages()
  return (
    <OverlaySheet visible={visible && pages.length > 0} animationType="fade" onRequestClose={guide.onClose}>
      <Pages pages={pages} {...guide} />
    </OverlaySheet>
  )
}

type Layout = {
  tip: 'guide1' | 'guide2' | 'guide3' | 'guide4'
  /** Where the bubble stands, and how far its tip is from its left edge. */
  isRight: boolean
  caretAt: number
  padding: number
  buttonGap: number
}

/** By the place of the page's picture. */
const layouts: readonly Layout[] = [
  {
    tip: 'guide1',
    isRight: true,
    caretAt: 243,
    padding: 15,
    buttonGap: 276,
  },
  {
    tip: 'guide2',
    isRight: false,
    caretAt: 135,
    padding: 10,
    buttonGap: 57,
  },
  {
    tip: 'guide3',
    isRight: true,
    caretAt: 243,
    padding: 10,
    buttonGap: 276,
  },
  {
    tip: 'guide4',
    isRight: false,
    caretAt: 135,
    padding: 10,
    buttonGap: 276,
  },
]

type PagesProps = Omit<CpLevelGuideProps, 'visible'> & { pages: readonly GuidePage[] }

/** Begins anew each time the guide opens. */
function Pages({ pages, inviteLevel: level, onClose }: PagesProps) {
  const t = useText('screens')
  const [step, setStep] = useState(0)
  // The server may take pictures away while it is open.
  const page = pages[step] ?? pages.at(-1)
  const layout = layouts[page?.index ?? 0]
  if (!page || !layout) return null

  const isLast = step >= pages.length - 1
  const tip = t(`cpCenter.${layout.tip}`, { level })
  return (
    <FocusedView role="dialog" aria-modal aria-label={tip} style={styles.dim}>
      <ScrollView contentContainerStyle={styles.column}>
        <View style={styles.page}>
          <FrescoImage
            key={page.uri}
            source={page.uri}
            resizeMode="contain"
            style={[styles.art, { aspectRatio: 1 / page.ratio }]}
          />
          <View style={[styles.bubble, layout.isRight ? styles.right : styles.centre, { padding: layout.padding }]}>
            <View style={[styles.caret, { left: layout.caretAt }]} />
            <Text style={styles.tip}>{tip}</Text>
          </View>
          {/* The gap gives way where the window is low. */}
          <View style={{ flexShrink: 1, height: layout.buttonGap }} />
          <Pressable
            role="button"
            onPress={isLast ? onClose : () => setStep(step + 1)}
            style={({ pressed }) => [styles.button, pressed && styles.pressed]}
          >
            <Text style={styles.buttonText}>{isLast ? t('cpCenter.understand') : t('cpCenter.next')}</Text>
          </Pressable>
        </View>
      </ScrollView>
    </FocusedView>
  )
}

const CARET = 12

const styles = StyleSheet.create({
  dim: { flex: 1, backgroundColor: CP.dim90 },
  column: { flexGrow: 1, alignItems: 'center' },
  page: { flex: 1, width: '100%', maxWidth: 600, justifyContent: 'center', paddingVertical: spacing.xxl },
  art: { width: '100%' },
  bubble: {
    maxWidth: '100%',
    marginTop: spacing.lg,
    borderWidth: 1,
    borderColor: CP.white,
    borderRadius: radius.md,
  },
  right: { alignSelf: 'flex-end', marginRight: spacing.lg },
  centre: { alignSelf: 'center' },
  // A turned square, of which the upper two edges show.
  caret: {
    position: 'absolute',
    top: -CARET / 2 - 1,
    width: CARET,
    height: CARET,
    borderTopWidth: 1,
    borderLeftWidth: 1,
    borderColor: CP.white,
    backgroundColor: '#000000',
    transform: [{ rotate: '45deg' }],
  },
  tip: { ...typography.body, width: 264, textAlign: 'center', color: CP.white },
  button: {
    minWidth: 140,
    minHeight: 44,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: spacing.xl,
    borderWidth: 1,
    borderColor: CP.white,
    borderRadius: radius.pill,
  },
  buttonText: { ...typography.bodyLg, fontWeight: cpFont.bold, color: CP.white },
  pressed: { opacity: 0.6 },
})
