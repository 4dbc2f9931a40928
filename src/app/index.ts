// First of all, so that every later module finds its texts.
import './start'
import { registerRootComponent } from 'expo'
import { App } from './App'

registerRootComponent(App)
