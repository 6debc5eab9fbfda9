/**
 * Draws both sides of an ID card for a sheet of 600 by 400, with thick strokes where text would
 * stand. No dice are involved, so every seed gives the same card.
 */
const PAPER = '<rect width="600" height="400" fill="#e6f0f7"/>'

const lines = (path: string) => `<path d="${path}" stroke="#8ea4b8" stroke-width="14" stroke-linecap="round"/>`

export const cardFront = () => [
  PAPER,
  lines('M56 80h120M56 130h220M56 180h260M56 230h280M200 330h340'),
  '<path d="M465 70a42 50 0 1 0 .1 0zM385 270c0-56 32-84 80-84s80 28 80 84z" fill="#6d8499"/>',
]

export const cardBack = () => [
  PAPER,
  '<circle cx="104" cy="108" r="58" fill="#d9483b"/>',
  '<path d="m104 74 8 23 25 1-20 15 7 24-20-14-20 14 7-24-20-15 25-1z" fill="#f7d774"/>',
  lines('M240 80h260M210 140h320M150 280h280M150 330h330'),
]
