export async function waitForNativePresentationIdle(): Promise<void> {}
