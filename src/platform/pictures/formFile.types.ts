import type { PickedFile } from './pickMedia.types'

/** What a form wants of a file. Fails when there is no such file any more. */
export type FormFile = (file: Pick<PickedFile, 'uri' | 'name' | 'type'>) => Promise<Blob>
