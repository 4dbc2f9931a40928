/** Behind an emoji. Some fonts have black letters for the older ones, and come first unless this character follows. */
export const IN_COLOUR = '\uFE0F'
