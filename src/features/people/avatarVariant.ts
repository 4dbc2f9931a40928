/** The address to load for a picture drawn `size` points wide. The service has one size for all. */
export const avatarVariant = (url: string, _size: number): string => url
