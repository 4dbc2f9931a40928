import type { OnBack } from './onBack.types'

export const onBack: OnBack = () => () => {}
