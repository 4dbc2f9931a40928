import { File } from 'expo-file-system'
import type { FilmForPage } from './filmForPage.types'

/** They can't open files. */
export const filmForPage: FilmForPage = async (uri) => `data:video/mp4;base64,${await new File(uri).base64()}`
