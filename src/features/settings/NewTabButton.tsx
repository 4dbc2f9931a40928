/** Phones show every site inside the app. */
export const NewTabButton = (_props: { address: string }) => null
