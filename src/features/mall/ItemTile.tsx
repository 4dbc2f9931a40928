import { type ReactElement, type ReactNode, useRef } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { pressedState } from '@/platform/screen/pressedState'
import { Icon } from '@/ui/Icon'
import { useInView } from '@/ui/lists/useInView'
import { EffectMedia } from '@/ui/pictures/EffectMedia'
import { effectKind } from '@/ui/pictures/effectKind'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'

type ItemTileProps = {
  /** An address, or what is drawn in place of a picture. */
  picture?: string | ReactElement | null
  title: string
  /** For screen readers, where marks tell more than the title. */
  label?: string
  /** Below the title. */
  line?: ReactNode
  /** Over the picture, from its upper left corner on. */
  corner?: ReactNode
  isChosen?: boolean
  /** Where four stand in a row. */
  isSmall?: boolean
  /** For tiles without buttons of their own. */
  onPress?: () => void
  /** What it costs, and what can be done with it. */
  children?: ReactNode
}

/** A thing to have, alone in the light of its own colours. */
export function ItemTile({
  picture,
  title,
  label = title,
  line,
  corner,
  isChosen,
  isSmall,
  onPress,
  children,
}: ItemTileProps) {
  const content = (
    <>
      <View style={[styles.stage, isSmall && styles.smallStage]}>
        <View style={styles.thing}>
          {typeof picture === 'object' && picture ? picture : <TilePicture uri={picture || ''} />}
        </View>
        {corner && <View style={styles.corner}>{corner}</View>}
      </View>
      <View style={[styles.foot, isSmall && styles.smallFoot]}>
        <Text numberOfLines={1} style={[styles.title, isSmall && styles.small]}>
          {title}
        </Text>
        {typeof line === 'string' ? (
          <Text numberOfLines={1} style={[styles.line, isSmall && styles.small]}>
            {line}
          </Text>
        ) : (
          line
        )}
        {children}
      </View>
    </>
  )
  const look = [styles.tile, isChosen && styles.chosen]
  if (!onPress) {
    return (
      <View role="group" accessible={!children} aria-label={label} style={look}>
        {content}
      </View>
    )
  }
  return (
    <Pressable
      role="button"
      aria-label={label}
      {...pressedState(isChosen)}
      onPress={onPress}
      style={({ pressed }) => [look, pressed && styles.pressed]}
    >
      {content}
    </Pressable>
  )
}

function TilePicture({ uri }: { uri: string }) {
  if (!uri) return <Unseen />
  if (effectKind(uri) !== 'picture') return <Film uri={uri} />
  return (
    <>
      <FrescoImage source={uri} resizeMode="contain" blur={LIGHT} style={styles.light} />
      <FrescoImage source={uri} resizeMode="contain" instead={<Unseen />} style={styles.picture} />
    </>
  )
}

/** Stands for what has no picture, or a broken one. */
const Unseen = () => <Icon name="cube-outline" size={36} color={colors.textMuted} />

/** Things without a still move while somebody may look. A browser plays no more than 16 at once. */
function Film({ uri }: { uri: string }) {
  const box = useRef<View>(null)
  const isInView = useInView(uri, box)
  return (
    <View ref={box} style={styles.picture}>
      {isInView && <EffectMedia uri={uri} loops={0} style={StyleSheet.absoluteFill} />}
    </View>
  )
}

/** How far its colours run, in points. */
const LIGHT = 18

const styles = StyleSheet.create({
  tile: {
    flexGrow: 1,
    borderWidth: 1,
    borderColor: palette.glass.borderSoft,
    borderRadius: radius.lg,
    backgroundColor: palette.glass.soft,
  },
  chosen: { borderColor: colors.primaryBorder, backgroundColor: colors.primaryFade },
  pressed: { opacity: 0.7 },
  stage: { height: 148 },
  smallStage: { height: 76 },
  // Cut here, not by the tile: browsers would scroll what sticks out of it to a button in focus.
  thing: {
    position: 'absolute',
    inset: 0,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    borderTopLeftRadius: radius.lg - 1,
    borderTopRightRadius: radius.lg - 1,
  },
  light: { position: 'absolute', inset: 0, opacity: 0.5, transform: [{ scale: 1.15 }] },
  // Below what lies in the corners.
  picture: { position: 'absolute', top: spacing.s28, bottom: spacing.xs, left: spacing.md, right: spacing.md },
  corner: { position: 'absolute', top: spacing.s6, left: spacing.s6, right: spacing.s6 },
  foot: { flexGrow: 1, gap: spacing.xs, padding: spacing.s10, paddingTop: spacing.xs },
  smallFoot: { gap: 0, paddingHorizontal: spacing.s2, paddingBottom: spacing.sm },
  title: {
    ...typography.body,
    minHeight: typography.body.lineHeight,
    fontWeight: typography.weight.semibold,
    color: colors.text,
    textAlign: 'center',
  },
  small: { ...typography.xs, textAlign: 'center' },
  line: { ...typography.sm, color: colors.textSecondary, textAlign: 'center' },
})
