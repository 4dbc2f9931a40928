import { type ReactNode, useState } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import { roomLayers } from '@/features/visit/roomLayers'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { WheelPicker } from '@/ui/forms/WheelPicker'
import { Icon } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, spacing, typography } from '@/ui/theme'
import { BoardMenu } from './BoardMenu'
import { RoundHistory } from './RoundHistory'
import { durationLabel, RoundSettings } from './RoundSettings'
import { SCOREBOARD_ART } from './scoreboardLook'
import { plannedRound } from './scoreboardState'

type ScoreboardSheetProps = { visible: boolean; close: () => void }

/** The longest round that ends by itself. */
const DURATION_MAX_MINUTES = 30

const titles = { home: 'scoreboard.title', duration: 'scoreboard.duration', history: 'scoreboard.history' } as const

/** Where the host starts rounds, ends them, and looks at those of before. */
export function ScoreboardSheet({ visible, close }: ScoreboardSheetProps) {
  const isOpen = useRoom((room) => room.isHost) && visible
  const [opening, setOpening] = useState({ isOpen, count: 0 })
  if (opening.isOpen !== isOpen) setOpening({ isOpen, count: opening.count + Number(isOpen) })
  // Each time it opens, it begins with the board as it stands.
  return <BoardSheet key={opening.count} visible={isOpen} close={close} />
}

function BoardSheet({ visible, close }: ScoreboardSheetProps) {
  const t = useText('liveRoom')
  const [page, setPage] = useState<keyof typeof titles>('home')
  const [isMenu, setMenu] = useState(() => useRoom.getState().scoreboard !== null)
  const [plan, setPlan] = useState(() => plannedRound(useRoom.getState()))
  /** On the wheel: they count once they are confirmed. */
  const [minutes, setMinutes] = useState(plan.minutes)
  const [roundId, setRoundId] = useState<string | null>(null)

  const goBack = () => (roundId ? setRoundId(null) : setPage('home'))
  const askDuration = () => {
    setMinutes(plan.minutes)
    setPage('duration')
  }
  const confirm = () => {
    setPlan({ ...plan, minutes })
    setPage('home')
  }

  return (
    <Sheet
      visible={visible}
      onClose={close}
      kind="bottom"
      art={SCOREBOARD_ART.topBar}
      title={t(titles[page])}
      left={
        page === 'home' ? (
          <MainButtons onHistory={() => setPage('history')} />
        ) : (
          <HeaderButton label={t('common:buttons.back')} onPress={goBack}>
            <Icon name="chevron-back" size={24} color={colors.text} />
          </HeaderButton>
        )
      }
      right={
        page === 'duration' && (
          <HeaderButton label={t('scoreboard.confirm')} onPress={confirm}>
            <Text style={styles.confirm}>{t('scoreboard.confirm')}</Text>
          </HeaderButton>
        )
      }
      height={page === 'history' ? '75%' : undefined}
      scrolls={page === 'home'}
    >
      {page === 'home' && isMenu && <BoardMenu onEdit={() => setMenu(false)} close={close} />}
      {page === 'home' && !isMenu && (
        <RoundSettings plan={plan} onChange={setPlan} onDuration={askDuration} close={close} />
      )}
      {page === 'duration' && (
        <WheelPicker
          name={t('scoreboard.duration')}
          labels={Array.from({ length: DURATION_MAX_MINUTES + 1 }, (_, n) => durationLabel(t, n))}
          value={minutes}
          onChange={setMinutes}
        />
      )}
      {page === 'history' && <RoundHistory roundId={roundId} onDetails={setRoundId} />}
    </Sheet>
  )
}

function MainButtons({ onHistory }: { onHistory: () => void }) {
  const t = useText('liveRoom')
  return (
    <>
      <HeaderButton label={t('scoreboard.rulesTitle')} onPress={() => roomLayers.open('scoreboardRules')}>
        <Icon name="help-circle-outline" size={24} color={colors.text} />
      </HeaderButton>
      <HeaderButton label={t('scoreboard.history')} onPress={onHistory}>
        <FrescoImage source={SCOREBOARD_ART.rank} style={styles.medal} />
      </HeaderButton>
    </>
  )
}

type HeaderButtonProps = { label: string; onPress: () => void; children: ReactNode }

const HeaderButton = ({ label, onPress, children }: HeaderButtonProps) => (
  <Pressable
    role="button"
    aria-label={label}
    onPress={onPress}
    style={({ pressed }) => [styles.button, pressed && styles.pressed]}
  >
    {children}
  </Pressable>
)

const styles = StyleSheet.create({
  // Their pictures stand closer to each other than a finger is wide.
  button: {
    minWidth: 40,
    height: 40,
    marginHorizontal: -spacing.s6,
    alignItems: 'center',
    justifyContent: 'center',
  },
  pressed: { opacity: 0.6 },
  medal: { width: 28, height: 28 },
  confirm: { ...typography.h3, paddingHorizontal: spacing.s8, color: colors.primary },
})
