import { createValueStore } from '@/core/valueStore'

/** True while the sound of any film would end something else that people watch. */
export const areFilmsSilent = createValueStore(false)
