/** Browsers play songs by themselves. */
export const startRenderKeepAlive = async (_track: MediaStreamTrack | undefined): Promise<boolean> => true

export function stopRenderKeepAlive(): void {}
