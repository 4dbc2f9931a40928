import type { NativeStackNavigationOptions } from '@react-navigation/native-stack'
import type { ReactNode } from 'react'

export type PageEntranceProps = {
  animation: NativeStackNavigationOptions['animation']
  children: ReactNode
}
