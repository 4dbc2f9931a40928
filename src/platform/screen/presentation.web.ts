export async function waitForNativePresentationIdle(): Promise<void> {}
export async function waitForWindowGone(): Promise<void> {}
