import { type ComponentType, Fragment } from 'react'
import { create } from 'zustand'
import { withPart } from '@/core/withPart'
import { useKeyboardAway } from '@/platform/screen/useKeyboardAway'
import { LineBoundary } from '@/ui/lists/LineBoundary'
import { useRoomVisit } from './roomVisit'
import { isInside, type RoomState, useRoom } from './useRoom'
import { visit } from './visit'

export type RoomLayer<Params = unknown> = {
  id: string
  /** Higher ones lie above. */
  order: number
  /** Mounted while this holds, once the room has loaded. A layer without it is a sheet: mounted when it is first opened. */
  when?: (room: RoomState) => boolean
  Component: ComponentType<{ visible: boolean; params?: Params; close: () => void }>
}

type OpenedSheet = { id: string; visible: boolean; params: unknown }

const useLayers = create<{
  layers: readonly RoomLayer[]
  /** Those of this visit that were ever opened, the last one at the end. Closed ones keep what they hold. */
  sheets: readonly OpenedSheet[]
}>(() => ({ layers: [], sheets: [] }))

visit.onStart(() => useLayers.setState({ sheets: [] }))

/** What lies on the room page: strips, effects, sheets. They register themselves; nobody edits the page. */
export const roomLayers = {
  add<Params>(layer: RoomLayer<Params>): void {
    useLayers.setState(({ layers }) => ({ layers: withPart(layers, layer as RoomLayer) }))
  },
  /** Does nothing for an id that nobody has added. */
  open(id: string, params?: unknown): void {
    const { layers, sheets } = useLayers.getState()
    if (!layers.some((layer) => layer.id === id && !layer.when)) return
    useLayers.setState({ sheets: [...sheets.filter((sheet) => sheet.id !== id), { id, visible: true, params }] })
  },
  close(id: string): void {
    useLayers.setState(({ sheets }) => ({
      sheets: sheets.map((sheet) => (sheet.id === id ? { ...sheet, visible: false } : sheet)),
    }))
  },
  /** True when there was a sheet to close. */
  closeTop(): boolean {
    const top = useLayers.getState().sheets.findLast(({ visible }) => visible)
    if (top) roomLayers.close(top.id)
    return Boolean(top)
  },
}

/** Draws them all, on the room page. */
export function RoomLayersHost() {
  const layers = useLayers((state) => state.layers)
  const visitNumber = useRoomVisit((visit) => visit.visitNumber)
  return (
    // A new visit starts with new widgets, also when the page stays for the next room.
    <Fragment key={visitNumber}>
      {layers.map(({ id, when, Component }) =>
        when ? (
          <LastingLayer key={id} when={when} Component={Component} />
        ) : (
          <SheetLayer key={id} id={id} Component={Component} />
        ),
      )}
    </Fragment>
  )
}

function LastingLayer({ when, Component }: Required<Pick<RoomLayer, 'when' | 'Component'>>) {
  const isOn = useRoom((room) => isInside(room) && when(room))
  return (
    isOn && (
      <LineBoundary>
        <Component visible close={() => {}} />
      </LineBoundary>
    )
  )
}

function SheetLayer({ id, Component }: Pick<RoomLayer, 'id' | 'Component'>) {
  const sheet = useLayers(({ sheets }) => sheets.find((opened) => opened.id === id))
  // It would lie over the page that people went to. When they come back to the room, it is there again.
  const isMinimized = useRoomVisit((visit) => visit.isMinimized)
  const visible = sheet?.visible === true && !isMinimized
  // Whoever writes to the room may press somebody's picture: phones would leave the sheet what the keyboard doesn't take.
  useKeyboardAway(visible)
  return (
    sheet && (
      <LineBoundary onFail={() => forget(id)}>
        <Component visible={visible} params={sheet.params} close={() => roomLayers.close(id)} />
      </LineBoundary>
    )
  )
}

/** Opened again, it starts anew. */
const forget = (id: string) =>
  useLayers.setState(({ sheets }) => ({ sheets: sheets.filter((sheet) => sheet.id !== id) }))
