/*
 * Draws the top of the weekly page: a stage picture, the contest's title laid over it, and two
 * buttons that overlap its lower edge. Sizes follow the page's width, so title and buttons keep
 * their places on the picture. Which view is open belongs to the parent, and a press only reports
 * the next one. The title is a picture in Turkish and layered text in other languages.
 */
import { StyleSheet, View } from 'react-native'
import { useLanguage, useText } from '@/i18n/useText'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { lighten } from '@/ui/colorMath'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { FittingText } from '@/ui/text/FittingText'
import { GradientText } from '@/ui/text/GradientText'
import { palette, typography } from '@/ui/theme'
import { ButtonPair } from './ArtButton'
import { WS_ART, WS_PAGE } from './starArt'
import { useStarSizes } from './useStarSizes'

/**
 * 'board' has no button of its own: pressing the button of the open view leads back to it. With
 * 'rules' open, the rules button reports 'board' and the other one 'rewards'.
 */
export type StarView = 'board' | 'rules' | 'rewards'

type WeeklyHeroProps = { view: StarView; onChange: (view: StarView) => void }

/** Of the page's width. A larger one would push the ranking out of view. */
const STAGE = 0.62

/** The stage with the title, and the ways to rules and rewards. */
export function WeeklyHero({ view, onChange }: WeeklyHeroProps) {
  const t = useText('liveRoom')
  const { page, content } = useStarSizes()
  // On a page 400 wide the stage is 248 by about 207. The title then starts at about 114 and is 62
  // high, and the buttons are pulled up by about 41.
  const width = STAGE * page
  const height = width / WS_ART.hero.ratio
  return (
    <View>
      <FrescoImage
        source={bundledAssetUri(WS_ART.hero.art)}
        resizeMode="contain"
        style={[styles.stage, { width, height }]}
      />
      <View role="heading" aria-label={t('weeklyStar.title')} style={[styles.title, place(height)]}>
        <Title height={0.3 * height} />
      </View>
      <View style={{ marginTop: -0.2 * height }}>
        <ButtonPair
          items={[
            { key: 'rules', label: t('weeklyStar.rules') },
            { key: 'rewards', label: t('weeklyStar.rewards') },
          ]}
          value={view}
          onChange={(chosen) => onChange(chosen === view ? 'board' : chosen)}
          width={0.36 * content}
        />
      </View>
    </View>
  )
}

/** Below the cup. */
const place = (height: number) => ({ top: 0.55 * height, height: 0.3 * height })

/** Turkish is drawn, with letters of gold. */
function Title({ height }: { height: number }) {
  const title = useText('liveRoom')('weeklyStar.title')
  const language = useLanguage()
  if (language === 'tr') {
    const { art, ratio } = WS_ART.titleTr
    return <FrescoImage source={bundledAssetUri(art)} resizeMode="contain" style={{ height, width: height * ratio }} />
  }
  const letters = [styles.letters, { fontSize: 0.42 * height, lineHeight: 0.5 * height }]
  // Capitals follow the app's language, not the phone's. The words are drawn nine times, eight for
  // the rim and one in gold on top, so the lettering is hidden from screen readers and the heading
  // around it carries the title as its label.
  const capitals = title.toLocaleUpperCase(language)
  return (
    <View aria-hidden style={styles.lettering}>
      {rim.map(([left, top], i) => (
        <View key={`${left} ${top}`} style={[styles.over, { left, right: -left, top, bottom: -top }]}>
          <FittingText minScale={0.5} lines={2} style={[letters, styles.rim, i === 0 && styles.shadow]}>
            {capitals}
          </FittingText>
        </View>
      ))}
      <View>
        <GradientText colors={shine} minScale={0.5} numberOfLines={2} style={letters}>
          {capitals}
        </GradientText>
      </View>
    </View>
  )
}

/** As around the Turkish letters. Texts have no outline of their own on phones: the same words around them make one. */
const RIM = '#3d0a8c'
/**
 * Eight offsets on a circle of 2.5: 0 degrees gives [2.5, 0], 90 gives about [0, 2.5]. The
 * opposite value on the other side moves a copy without changing its size, so its lines break
 * where the others do. The first copy lies lowest and alone casts the shadow, which therefore
 * doesn't fall on the rest of the rim.
 */
const rim = [0, 45, 90, 135, 180, 225, 270, 315].map((angle) => {
  const turn = (angle * Math.PI) / 180
  return [2.5 * Math.cos(turn), 2.5 * Math.sin(turn)] as const
})

const { gold } = palette
const glint = lighten(gold.light, 0.7)
const shine = [gold.deep, gold.light, glint, gold.base, gold.light, glint, gold.deep] as const

const styles = StyleSheet.create({
  stage: { alignSelf: 'center' },
  title: { position: 'absolute', left: 20, right: 20, alignItems: 'center', justifyContent: 'center' },
  lettering: { width: '100%' },
  over: { position: 'absolute' },
  letters: {
    fontFamily: typography.md.fontFamily,
    fontWeight: typography.weight.extrabold,
    letterSpacing: 0.5,
    textAlign: 'center',
  },
  rim: { color: RIM },
  shadow: { textShadowColor: WS_PAGE, textShadowRadius: 10, textShadowOffset: { width: 0, height: 3 } },
})
