import type { Plugin } from 'postcss'

/** Styles are written in px of the 360-wide design; as rem they grow with the screen. Hairlines stay. */
export const designUnits: Plugin = {
  postcssPlugin: 'design-units',
  Declaration(declaration) {
    if (declaration.value.includes('url(')) return
    declaration.value = declaration.value.replace(/\d*\.?\d+px\b/g, (length) =>
      parseFloat(length) > 1 ? `${parseFloat(length) / 16}rem` : length,
    )
  },
}
