/*
 * Four palettes share the same nine keys, and the dice hand out one of them for a picture. The
 * type is taken from `day`, so the other palettes need all of its keys to be returned as a Light.
 */
import type { Dice } from './dice'

/** The colours of a time of day, from the sky down to what stands nearest. */
export type Light = typeof day

const day = {
  sky: '#6cc3f0',
  haze: '#e6f8f4',
  sun: '#fffbe0',
  far: '#8fcdd3',
  middle: '#4fb39a',
  near: '#27906f',
  dark: '#14604e',
  water: '#45b5cf',
  window: '#d3f0fb',
}
const dawn = {
  sky: '#ffbf9e',
  haze: '#fff3d9',
  sun: '#ff8a5c',
  far: '#b5c6bd',
  middle: '#6aa89b',
  near: '#38837a',
  dark: '#1d5654',
  water: '#7cc0bd',
  window: '#ffe9c2',
}
const dusk = {
  sky: '#6a68b8',
  haze: '#ffc9a3',
  sun: '#fff0c2',
  far: '#b088b4',
  middle: '#74649f',
  near: '#4a477f',
  dark: '#2a2b57',
  water: '#6663a8',
  window: '#ffd980',
}
const mist = {
  sky: '#bfe3d8',
  haze: '#f7faec',
  sun: '#f7c873',
  far: '#a3cfbd',
  middle: '#6db597',
  near: '#3f9273',
  dark: '#23604c',
  water: '#78c5b4',
  window: '#eef9ef',
}

/**
 * Day fills two of the five places and the other palettes one each.
 */
export const lightFor = (dice: Dice): Light => dice.inTurn([mist, day, dawn, dusk, day])
