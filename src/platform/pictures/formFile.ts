import type { FormFile } from './formFile.types'

/** Phones read the file while they send it, so that it never lies in memory. */
export const formFile: FormFile = async ({ uri, name, type }) => ({ uri, name, type }) as unknown as Blob
