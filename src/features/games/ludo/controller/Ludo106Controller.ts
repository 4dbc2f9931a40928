import type { Ludo106Snapshot, LudoGameEvents, LudoServerEvents } from '@protocol/ludo'
import { ROLL_MS, showParts } from '@protocol/rules/ludoTimes'
import { logger } from '@/core/faults/logger'
import { type Ludo106State, newLudoState } from '../ludoState'
import { playSound } from '../sound/ludoSound'
import { playerOf } from './parts'
import { showEmoji, showPrank } from './passing'
import { playMoved } from './playMoved'
import { type LudoEvent, settle, spendOptions } from './settle'
import { fromSnapshot } from './snapshot'
import { soundOf } from './soundOf'
import type { Stage } from './stage'

/** With so many events behind it, one is no longer shown: the table has fallen behind. */
const LATE = 4
/** A die spins on at least so long after its number has come. */
const MIN_ROLL_MS = 250
const EXTRA_ROLL_MS = 150

const isResult = ({ ev }: LudoEvent) => ev === 'l106:over'

/** A newer state of the table, or its end, has cut off what was being played. */
class Aborted extends Error {}

/** Plays what the server tells of one game, one thing after the other. */
export class Ludo106Controller implements Stage {
  private state: Ludo106State
  private readonly listeners = new Set<() => void>()
  private readonly timers = new Set<ReturnType<typeof setTimeout>>()
  private queue: LudoEvent[] = []
  private running = false
  /** What has come while the table is being entered; else null. */
  private held: LudoEvent[] | null = null
  private disposed = false
  private cutPause = () => {}
  /** When the user tapped the die; 0 when no roll of theirs is on its way. */
  private localRollAt = 0

  constructor(gameId: string) {
    this.state = { ...newLudoState, gameId }
  }

  getState = (): Ludo106State => this.state

  subscribe = (listener: () => void): (() => void) => {
    this.listeners.add(listener)
    return () => this.listeners.delete(listener)
  }

  set(change: (state: Ludo106State) => Ludo106State): void {
    const next = this.disposed ? this.state : change(this.state)
    if (next === this.state) return
    this.state = next
    for (const tell of this.listeners) tell()
  }

  /** Its table shows, maybe again. */
  revive(): void {
    this.disposed = false
  }

  /** Its table has gone. */
  dispose(): void {
    this.disposed = true
    for (const timer of this.timers) clearTimeout(timer)
    this.timers.clear()
    this.dropShows()
  }

  later(ms: number, action: () => void): void {
    const timer = setTimeout(() => {
      this.timers.delete(timer)
      action()
    }, ms)
    this.timers.add(timer)
  }

  /** Nobody rolls or moves meanwhile. */
  sleep(ms: number): Promise<void> {
    this.set((state) => (state.busy ? state : { ...state, busy: true }))
    return new Promise((resolve, reject) => {
      this.cutPause = () => reject(new Aborted())
      this.later(ms, resolve)
    })
  }

  /** Of what still waits only the result counts. */
  private dropShows(): void {
    this.queue = this.queue.filter(isResult)
    this.localRollAt = 0
    this.cutPause()
  }

  /** An event that is played in its turn. */
  push<Name extends keyof LudoGameEvents>(ev: Name, data: LudoGameEvents[Name]): void {
    if (this.disposed || !this.isOurs(data)) return
    const event = { ev, data, at: Date.now() } as LudoEvent
    if (this.held) this.held.push(event)
    else this.play([event])
  }

  /** Two tables may be open, and the news of both arrive on one line. */
  private isOurs(data?: { gameId?: string }): boolean {
    return Boolean(data) && (!data?.gameId || data.gameId === this.state.gameId)
  }

  showEmoji(data: LudoServerEvents['l106:emoji']): void {
    if (this.isOurs(data)) showEmoji(this, data)
  }

  showPrank(data: LudoServerEvents['l106:prank']): void {
    if (this.isOurs(data)) showPrank(this, data)
  }

  /** From here on events are held back. Begun again, it keeps those it has. */
  beginEnter(): void {
    this.held ??= []
  }

  /** With the answer to the newest enter, or nothing when that failed. */
  endEnter(snapshot?: Ludo106Snapshot | null): void {
    if (this.disposed) return
    const held = this.held ?? []
    this.held = null
    if (snapshot) this.applySnapshot(snapshot)
    // All else is in the snapshot already.
    this.play(snapshot ? held.filter(isResult) : held)
  }

  applySnapshot(snapshot: Ludo106Snapshot): void {
    this.dropShows()
    this.set((state) => fromSnapshot(state, snapshot, Date.now()))
  }

  /** The die spins from the tap on, before the server has answered. */
  startLocalRoll(): void {
    this.localRollAt = Date.now()
    playSound('roll')
    this.set((state) => ({ ...state, dice: { ...state.dice, uid: state.myUid, rolling: true } }))
  }

  /** Refused. A roll whose number has come goes on. */
  cancelLocalRoll(): void {
    if (this.localRollAt === 0) return
    this.localRollAt = 0
    this.set((state) => ({ ...state, dice: { ...state.dice, rolling: false } }))
  }

  /** The server has taken the move. */
  consumeOptions(): void {
    this.set((state) => (state.turn ? spendOptions(state, state.turn.uid) : state))
  }

  dismissMyFinish(): void {
    this.set((state) => ({ ...state, myFinish: null }))
  }

  private play(events: readonly LudoEvent[]): void {
    this.queue.push(...events)
    if (!this.running) void this.pump()
  }

  private async pump(): Promise<void> {
    this.running = true
    for (let event = this.queue.shift(); event; event = this.queue.shift()) {
      try {
        if (this.queue.length >= LATE) this.end(event)
        else await this.handle(event)
      } catch (error) {
        if (!(error instanceof Aborted)) logger.error(error, { event: event.ev })
      }
    }
    this.running = false
    this.set((state) => (state.busy ? { ...state, busy: false } : state))
  }

  /** Its show, how it ends, and a moment to see that. */
  private async handle(event: LudoEvent): Promise<void> {
    if (event.ev === 'l106:rolled') {
      const { uid, skip } = event.data
      if (!playerOf(this.state, uid)) return
      await this.spin(uid)
      this.end(event)
      await this.sleep(skip ? showParts.lostTurn : showParts.rolled)
    } else if (event.ev === 'l106:moved') {
      const { uid, extraRoll } = event.data
      await playMoved(this, event.data)
      this.end(event)
      if (extraRoll && uid === this.state.myUid) await this.sleep(EXTRA_ROLL_MS)
    } else this.end(event)
  }

  private async spin(uid: string): Promise<void> {
    const startedAt = uid === this.state.myUid ? this.localRollAt : 0
    this.localRollAt = 0
    this.set((state) => ({ ...spendOptions(state, uid), dice: { ...state.dice, uid, rolling: true } }))
    if (startedAt === 0) playSound('roll')
    await this.sleep(startedAt === 0 ? ROLL_MS : Math.max(MIN_ROLL_MS, ROLL_MS - (Date.now() - startedAt)))
  }

  private end(event: LudoEvent): void {
    if (event.ev === 'l106:rolled') this.localRollAt = 0
    const before = this.state
    this.set((state) => settle(state, event))
    const sound = soundOf(before, this.state)
    if (sound) playSound(sound)
  }
}
