import type { Ludo106RoomTable, LudoMode } from '@protocol/ludo'
import type { LudoColor } from '@protocol/rules/ludoBoard'
import { StyleSheet, Text, View } from 'react-native'
import { short } from '@/core/numbers'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { SURPRISE_MS } from '@/ui/sheets/pressShield'
import { colors, typography } from '@/ui/theme'
import { useReady } from '@/ui/useReady'
import { LudoChip } from '../../ludo/LudoChip'
import { l106r } from '../../ludo/l106'
import { ChoiceGroup } from '../../ludo/lobby/ChoiceGroup'
import { modeOf } from '../../ludo/lobby/modes'
import { IMG } from '../../ludo/ludoAssets'
import { ludoColors } from '../../ludo/ludoColors'
import { TablePlace } from './TablePlace'
import type { Wish } from './useLudoTable'

type TableSetupProps = {
  table: Ludo106RoomTable
  busy: string | null
  canManage: boolean
  width: number
  wish: Wish
}

/** What will be played, for how much, and who sits there. */
export function TableSetup({ table, busy, canManage, width, wish }: TableSetupProps) {
  const { fee, mode, status } = table
  const t = useText('screens')
  const canSet = canManage && status !== 'live' && !busy
  const feeText = fee > 0 ? t('ludo106.room.feeInfo', { fee: short(fee, 'stake') }) : t('ludo106.room.freeInfo')
  return (
    <>
      <ChoiceGroup title={t('ludo106.chooseMode')}>
        {MODES.map((one) => (
          <LudoChip
            key={one}
            label={t(`ludo106.mode.${modeOf(one)}`)}
            isChosen={one === mode}
            isDim={!canManage && one !== mode}
            isDisabled={!canSet || one === mode}
            onPress={() => wish(`mode-${one}`, (line, roomId) => l106r.set(line, roomId, { mode: one }))}
          />
        ))}
      </ChoiceGroup>
      <ChoiceGroup title={t('ludo106.chooseFee')}>
        {FEES.map((one) => (
          <LudoChip
            key={one}
            picture={IMG.coin}
            label={one > 0 ? short(one, 'stake') : t('ludo106.room.free')}
            isChosen={one === fee}
            isDim={!canManage && one !== fee}
            isDisabled={!canSet || one === fee}
            onPress={() => wish(`fee-${one}`, (line, roomId) => l106r.set(line, roomId, { fee: one }))}
          />
        ))}
      </ChoiceGroup>
      <Places table={table} canManage={canManage} width={width} wish={wish} />
      <Text style={styles.line}>{feeText}</Text>
      {status === 'live' && <Text style={[styles.line, styles.news]}>{t('ludo106.room.liveWait')}</Text>}
    </>
  )
}

type PlacesProps = Omit<TableSetupProps, 'busy'>

/** They may come by themselves, and whoever has sat down pays when the match starts. */
function Places({ table, canManage, width, wish }: PlacesProps) {
  const isReady = useReady(SURPRISE_MS)
  const me = useRoom((room) => room.me.id)
  const { fee, seats, status } = table
  const isOpen = status === 'open'
  const size = Math.min(78 * scaleFor(width), (width - 40) / seats.length - 6)
  const stand = () => wish('stand', l106r.stand)
  return (
    <View collapsable={false} style={[styles.places, !isReady && styles.resting]}>
      {seats.map((seat, place) => {
        const isMine = seat?.uid === me
        const sit = () => wish(`sit-${place}`, (line, roomId) => l106r.sit(line, roomId, place))
        const seatRobot = (add: boolean) => () =>
          wish(`bot-${place}`, (line, roomId) => l106r.bot(line, roomId, place, add))
        return (
          <TablePlace
            key={place}
            seat={seat}
            color={RINGS[place] ?? 1}
            size={size}
            isMine={isMine}
            onPress={isOpen && !seat ? sit : isOpen && isMine ? stand : undefined}
            onStand={stand}
            onAddRobot={canManage && isOpen && !seat && fee === 0 ? seatRobot(true) : undefined}
            onRemoveRobot={canManage && isOpen && seat?.isBot ? seatRobot(false) : undefined}
          />
        )
      })}
    </View>
  )
}

const MODES: readonly LudoMode[] = [1, 2, 3]
const FEES = [0, 500, 1000]
/** By seat. People play in the colour of theirs. */
const RINGS: readonly LudoColor[] = [2, 3, 4, 1]

const scaleFor = (width: number) => Math.min(1.1, Math.max(0.78, width / 411))

const styles = StyleSheet.create({
  places: { flexDirection: 'row', justifyContent: 'space-evenly', alignSelf: 'stretch' },
  resting: { pointerEvents: 'none' },
  line: { ...typography.caption, color: colors.text, textAlign: 'center' },
  news: { ...typography.bodySm, textAlign: 'center', fontWeight: typography.weight.bold, color: ludoColors.gold },
})
