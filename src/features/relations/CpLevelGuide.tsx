import { useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { FocusedView } from '@/platform/screen/FocusedView'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { OverlaySheet } from '@/ui/sheets/OverlaySheet'
import { radius, spacing, typography } from '@/ui/theme'
import { CP, cpFont, type GuidePage, useGuidePages } from './cpArt'

type CpLevelGuideProps = { visible: boolean; onClose: () => void }

/** Explains the page of a couple, one picture after another. Without pictures it isn't there. */
export function CpLevelGuide({ visible, onClose }: CpLevelGuideProps) {
  const pages = useGuidePages()
  return (
    <OverlaySheet visible={visible && pages.length > 0} animationType="fade" onRequestClose={onClose}>
      <Pages pages={pages} onClose={onClose} />
    </OverlaySheet>
  )
}

type Layout = {
  tip: [key: string, text: string]
  /** Where the bubble stands, and how far its tip is from its left edge. */
  isRight: boolean
  caretAt: number
  padding: number
  buttonGap: number
}

/** By the place of the page's picture. */
const layouts: readonly Layout[] = [
  {
    tip: ['guide1', 'Bağlantı kurmak için herhangi bir 4. seviye arkadaşını seçebilirsin.'],
    isRight: true,
    caretAt: 243,
    padding: 15,
    buttonGap: 276,
  },
  {
    tip: ['guide2', 'Burada tüm 4. seviye arkadaşlarınız gösterilmektedir.'],
    isRight: false,
    caretAt: 135,
    padding: 10,
    buttonGap: 57,
  },
  {
    tip: ['guide3', 'İstediğiniz zaman bağlantınızı kaldırabilir veya bağlantılı arkadaşınızı değiştirebilirsiniz.'],
    isRight: true,
    caretAt: 243,
    padding: 10,
    buttonGap: 276,
  },
  {
    tip: ['guide4', 'İlişki seviyenizi yükseltin ve daha fazla avantajın kilidini açın.'],
    isRight: false,
    caretAt: 135,
    padding: 10,
    buttonGap: 276,
  },
]

/** Begins anew each time the guide opens. */
function Pages({ pages, onClose }: { pages: readonly GuidePage[]; onClose: () => void }) {
  const t = useText('screens')
  const [step, setStep] = useState(0)
  // The server may take pictures away while it is open.
  const page = pages[step] ?? pages.at(-1)
  const layout = layouts[page?.index ?? 0]
  if (!page || !layout) return null

  const isLast = step >= pages.length - 1
  const tip = t(`cpCenter.${layout.tip[0]}`, layout.tip[1])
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
            <Text style={styles.buttonText}>
              {isLast ? t('cpCenter.understand', 'Anladım') : t('cpCenter.next', 'Sonraki')}
            </Text>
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
