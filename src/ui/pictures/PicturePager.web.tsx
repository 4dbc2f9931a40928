import { useEffect, useEffectEvent, useRef } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Icon } from '../Icon'
import { colors, radius, spacing } from '../theme'
import { FrescoImage } from './FrescoImage'
import type { PicturePagerProps } from './PicturePager.types'

/** In a browser the arrow keys turn the pages too, and a mouse has buttons for it. */
export function PicturePager({ addresses, page, onPage, onTap }: PicturePagerProps) {
  const t = useText('common')
  const strip = useRef<HTMLDivElement>(null)
  const show = (index: number) => strip.current?.scrollTo({ left: index * strip.current.clientWidth })

  const begin = useEffectEvent(() => show(page))
  const press = useEffectEvent((event: KeyboardEvent) => {
    const step = { ArrowLeft: -1, ArrowRight: 1 }[event.key]
    if (!step) return
    // The strip itself may have the focus, and would move another page.
    event.preventDefault()
    show(page + step)
  })
  useEffect(() => {
    begin()
    const listen = (event: KeyboardEvent) => press(event)
    window.addEventListener('keydown', listen)
    return () => window.removeEventListener('keydown', listen)
  }, [])

  return (
    <View style={styles.fill}>
      <div
        ref={strip}
        onScroll={({ currentTarget }) => onPage(Math.round(currentTarget.scrollLeft / currentTarget.clientWidth))}
        style={stripStyle}
      >
        {addresses.map((address, index) => (
          <div key={index} style={pageStyle}>
            <Pressable accessible={false} tabIndex={-1} onPress={onTap} style={[styles.fill, !onTap && styles.still]}>
              <FrescoImage source={address} resizeMode="contain" style={styles.fill} />
            </Pressable>
          </div>
        ))}
      </div>
      {page > 0 && (
        <Pressable
          role="button"
          aria-label={t('buttons.back')}
          onPress={() => show(page - 1)}
          style={[styles.arrow, { left: spacing.sm }]}
        >
          <Icon name="chevron-back" color={colors.white} />
        </Pressable>
      )}
      {page < addresses.length - 1 && (
        <Pressable
          role="button"
          aria-label={t('buttons.next')}
          onPress={() => show(page + 1)}
          style={[styles.arrow, { right: spacing.sm }]}
        >
          <Icon name="chevron-forward" color={colors.white} />
        </Pressable>
      )}
    </View>
  )
}

const stripStyle = {
  display: 'flex',
  flex: 1,
  overflowX: 'auto',
  scrollSnapType: 'x mandatory',
  scrollbarWidth: 'none',
} as const
const pageStyle = { display: 'flex', flex: '0 0 100%', scrollSnapAlign: 'start', scrollSnapStop: 'always' } as const

const styles = StyleSheet.create({
  fill: { flex: 1 },
  still: { cursor: 'auto' },
  arrow: {
    position: 'absolute',
    top: '50%',
    marginTop: -20,
    padding: spacing.sm,
    borderRadius: radius.full,
    backgroundColor: 'rgba(0,0,0,0.5)',
  },
})
