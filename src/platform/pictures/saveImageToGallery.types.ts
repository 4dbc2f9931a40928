/** Stores the picture of an address among the person's own pictures. Never fails: false when it couldn't. */
export type SaveImageToGallery = (url: string) => Promise<boolean>
