import { BASE_URL } from '@/core/config'

/** The whole address of a file that the server names by its path. Others stay as they are. */
export const getFullUrl = (path: string | null | undefined): string =>
  path?.startsWith('/assets/') ? BASE_URL + path : (path ?? '')
