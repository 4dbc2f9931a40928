import { afterAll, afterEach, expect } from '@jest/globals'
import { act, cleanup, configure, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { createElement } from 'react'
import { DeviceEventEmitter, Platform, StyleSheet } from 'react-native'
import type { ReactTestInstance, ReactTestRendererNode } from 'react-test-renderer'

/** The phone itself, as `libraries.cjs` has it. */
type Phone = {
  permissions: Record<string, 'granted' | 'denied' | 'never_ask_again'>
  asked: string[]
  question: { title: string; press(button: string): void } | null
  hasEnded: boolean
  isAwake: boolean
  /** A film keeps the screen on. */
  isLit(): boolean
  said: string[]
  sound: { category: string; options: string[]; mode: string; isOnSpeaker: boolean; starts: number }
  microphones: Set<Pick<MediaStreamTrack, 'enabled' | 'getConstraints'>>
  inputs: { type: string }[]
  recordings: Set<{ isRecording: boolean }>
  voices: number
  playing: 'media' | 'voiceCommunication' | null
  heard: Map<number, number>
  loudness: Map<object, number>
  secrets: Map<string, string>
  network: { type: string; isConnected: boolean; isInternetReachable: boolean }
  networkListeners: Set<(network: Phone['network']) => void>
  stateListeners: Set<(state: string) => void>
}
type Control = { press(label: string, values?: Record<string, unknown>): Promise<void> }

type Outside = {
  phone: Phone
  /** Presses the operator's buttons. */
  control: Control
  /** Addresses of all live connections since the start. */
  sockets: string[]
  openSockets: Set<{ url: string }>
  switchOff(): Promise<void>
}

export const { phone, control, sockets, openSockets, switchOff } = globalThis as unknown as Outside

/** With an empty cache, a page is translated when it is first opened. */
const PATIENCE_MS = 120_000
configure({ asyncUtilTimeout: PATIENCE_MS })
// As on a phone, what the server sends draws when it comes, and not only when a test waits for it.
Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false })
afterAll(async () => {
  cleanup()
  await switchOff()
})

const quiet = { starts: 0, ...(Platform.OS === 'android' && { mode: 'normal', isOnSpeaker: false }) }

/** Without a room, the phone sounds as if the app weren't there. */
afterEach(async () => {
  const { useRoomVisit } = require('@/features/visit/roomVisit')
  if (useRoomVisit.getState().isRoomActive) return
  await until(() => expect(phone).toMatchObject({ playing: null, sound: quiet }))
})

/** What LiveKit's client calls an error, and is none. */
const expected = [
  // To a voice connection that is only being made: a goodbye needs nobody, and a mute is told again once it stands.
  'cannot send signal request before connected',
  // Somebody got up, or left the room, before their voice had come.
  'could not find published track',
  "Tried to add a track for a participant, that's not present",
  // One that was muted before a break. It is published anew as it opens.
  'error trying to re-publish tracks after reconnection',
]

const errors: string[] = []
console.error = (...parts: unknown[]) => {
  const text = parts.map((part) => (part instanceof Error ? part.stack : String(part))).join(' ')
  if (!expected.some((start) => text.startsWith(start))) errors.push(text)
}

/** On a phone, a text outside `<Text>` ends the app. */
function looseTexts(node: ReactTestRendererNode | ReactTestRendererNode[] | null, parent = ''): string[] {
  if (!node) return []
  if (Array.isArray(node)) return node.flatMap((child) => looseTexts(child, parent))
  if (typeof node === 'string') return parent === 'Text' ? [] : [`"${node}" in ${parent}`]
  return looseTexts(node.children ?? [], node.type)
}

/** An area that gives way to Android's keyboard has to know how far below the screen's edge it begins. */
function coveredAreas(node: ReactTestRendererNode | ReactTestRendererNode[] | null, above = 0): string[] {
  if (!node || typeof node === 'string') return []
  if (Array.isArray(node)) return node.flatMap((child) => coveredAreas(child, above))
  const { enabled, keyboardVerticalOffset = 0, style } = node.props
  const isCovered = node.type === 'KeyboardAvoidingView' && enabled && keyboardVerticalOffset < above
  const { paddingTop = 0 } = StyleSheet.flatten(style) ?? {}
  return [
    ...(isCovered ? [`The keyboard covers ${above - keyboardVerticalOffset} points of an area`] : []),
    ...coveredAreas(node.children, above + (Number(paddingTop) || 0)),
  ]
}

/** Of two windows of the system's own, an iPhone never shows the second. */
function lostWindows(): string[] {
  const windows = Platform.OS === 'ios' ? screen.root.findAll(({ type }) => type === ('Modal' as string)) : []
  return windows.slice(1).map(() => 'A window opens beside another one')
}

function textsOf(node: ReactTestRendererNode | ReactTestRendererNode[] | null): string[] {
  if (!node) return []
  if (Array.isArray(node)) return node.flatMap(textsOf)
  return typeof node === 'string' ? [node] : textsOf(node.children)
}

/** What the app has logged as an error since the last look, and what it draws that a phone can't. */
export function takeFaults(): string[] {
  const drawn = screen.toJSON()
  return [...errors.splice(0), ...looseTexts(drawn), ...coveredAreas(drawn), ...lostWindows()]
}

const expectNoFaults = () => expect(takeFaults()).toEqual([])

const measured = new WeakSet<ReactTestInstance>()
const layout = { x: 0, y: 0, width: 360, height: 800 }

/** Phones tell every widget how large it is. */
function layOut(): void {
  const isNew = (one: ReactTestInstance) => typeof one.type === 'string' && one.props.onLayout && !measured.has(one)
  for (const one of screen.root.findAll(isNew)) {
    measured.add(one)
    fireEvent(one, 'layout', { nativeEvent: { layout } })
  }
}

function find(name: string | RegExp): ReactTestInstance | undefined {
  layOut()
  const found = [screen.queryAllByText(name), screen.queryAllByLabelText(name), screen.queryAllByPlaceholderText(name)]
  // The last one lies on top.
  return found.flat().at(-1)
}

function findNow(name: string | RegExp): ReactTestInstance {
  const one = find(name)
  if (!one) throw new Error(`No "${name}" among: ${textsOf(screen.toJSON()).join(' · ')}`)
  return one
}

/** Waits until something of this text, label or placeholder is there. */
export async function see(name: string): Promise<void> {
  await waitFor(() => findNow(name))
  expectNoFaults()
}

export async function seeNoMore(name: string): Promise<void> {
  await waitFor(() => expect(Boolean(find(name))).toBe(false))
  expectNoFaults()
}

/** Waits until this holds, of the phone or of the room. */
export const until = (holds: () => void): Promise<void> => waitFor(holds)

/** A row that has just moved takes no press, and says nothing of it. */
function isResting(one: ReactTestInstance): boolean {
  const { pointerEvents } = StyleSheet.flatten(one.props.style) ?? {}
  return pointerEvents === 'none' || (one.parent !== null && isResting(one.parent))
}

/** Waits until it can be used, and uses it in the same moment: a little later it may have been drawn anew. */
async function use(name: string | RegExp, event: string, data?: unknown): Promise<void> {
  await waitFor(() => {
    const one = findNow(name)
    expect(one).toBeEnabled()
    expect(isResting(one)).toBe(false)
    fireEvent(one, event, data)
  })
  expectNoFaults()
}

export const tap = (name: string | RegExp) => use(name, 'press')

/** For buttons that rest after a press, unseen: people press again. */
export async function tapUntilSeen(name: string, result: string): Promise<void> {
  const press = () => {
    if (find(result)) return
    const one = find(name)
    if (one) fireEvent.press(one)
    findNow(result)
  }
  await waitFor(press, { interval: 500 })
  expectNoFaults()
}

export async function getUp(seat: string): Promise<void> {
  // They may be speaking.
  await tap(new RegExp(`^${seat}`))
  await see('Leave Seat')
  // Nobody can have read it before.
  await new Promise((resolve) => setTimeout(resolve, 500))
  await tap('Leave Seat')
}

/** By the action that screen readers offer in place of a long press. */
export const openMenu = (name: string) => use(name, 'accessibilityAction', { nativeEvent: { actionName: 'longpress' } })

/** How VoiceOver goes back: two fingers scrub, wherever it reads. */
export const scrub = (name: string) => use(name, 'accessibilityEscape')

export const type = (field: string, text: string) => use(field, 'changeText', text)

/** Types and presses the keyboard's own key. */
export async function submit(field: string, text: string): Promise<void> {
  await type(field, text)
  await use(field, 'submitEditing', { nativeEvent: { text } })
}

const tell = (event: string, data: object = {}) => act(async () => void DeviceEventEmitter.emit(event, data))

/** Android's back key. While the keyboard is open, the app hears only that it closes: `hideKeyboard`. */
export function pressBack() {
  if (Platform.OS === 'ios')
    throw new Error("An iPhone has no back key. Take tap('Back'), or a file for Android alone.")
  return tell('hardwareBackPress')
}
export const hideKeyboard = () => tell('keyboardDidHide')

/** What the module for phone calls says, in a build that has one. */
export const changeCall = (active: boolean) => tell('YuvoCallInterruption', { active })

/** "background" when somebody opens another app, "active" when they come back. */
export async function changeState(state: 'active' | 'background'): Promise<void> {
  const { AppState } = require('react-native')
  AppState.currentState = state
  await act(async () => {
    for (const listener of [...phone.stateListeners]) listener(state)
  })
}

export async function changeNetwork(type: 'wifi' | 'cellular'): Promise<void> {
  phone.network = { ...phone.network, type }
  await act(async () => {
    for (const listener of [...phone.networkListeners]) listener(phone.network)
  })
}

/** Starts the app. It loads only now, and finds the phone as the test has left it. */
export async function openApp(): Promise<void> {
  require('@/app/start')
  render(createElement(require('@/app/App').App))
}

export async function signIn(name: string): Promise<void> {
  await type('Email', `${name}@example.com`)
  await type('Password', 'Yuvo1234')
  await tap('Log In')
}

/** Another phone takes over: the service lets everybody have one. */
export async function signInElsewhere(name: string): Promise<void> {
  const account = { emailOrPhone: `${name}@example.com`, password: 'Yuvo1234', deviceId: 'another-phone' }
  await fetch(`${process.env.EXPO_PUBLIC_API_BASE_URL}/auth/login`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(account),
  })
}
