/** Opens what a notification is about. */
export async function navigateFromNotification(
  _notification: { type?: string; actionData?: unknown; sender?: { _id?: string } } | null | undefined,
): Promise<void> {}
