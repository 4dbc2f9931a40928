import { NativeModules } from 'react-native'

type NativeAnswer = { isDone: boolean; value?: unknown }

/** Calls one of the app's own native modules, which a build may lack. Never fails: it tells whether it was done. */
export async function nativeCall(module: string, operation: string, ...values: unknown[]): Promise<NativeAnswer> {
  const call = NativeModules[module]?.[operation]
  if (typeof call !== 'function') return { isDone: false }
  try {
    return { isDone: true, value: await call(...values) }
  } catch (error) {
    console.warn(`${module}.${operation} failed`, error)
    return { isDone: false }
  }
}
