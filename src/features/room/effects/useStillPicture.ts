type Still = { source: string; autoPlay: boolean }

/** What `FrescoImage` takes to show a picture many times at once, standing still. Null while there is none yet. */
export function useStillPicture(address: string): Still | null {
  return { source: address, autoPlay: false }
}
