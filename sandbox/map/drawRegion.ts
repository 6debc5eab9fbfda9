/*
 * Draws the region as a single SVG string in which later layers cover earlier ones: country,
 * blocks, hamlets, parks, water, road edges, roads and names. The drawing is the same at every
 * zoom; its styles read --x, --y and --pixel, which amap.js sets on the view, so moving the map
 * needs no new picture. Widths are in metres: a street's 8px + 3.5px * --pixel is 8 metres plus
 * 3.5 pixels of the screen. Fields and alleys fade with the zoom, full up to 14 metres a pixel and
 * gone at 42.
 */
import { curve } from './ground'
import { hamlets, lanes, parks } from './land'
import { names } from './names'
import { ways } from './ways'

/**
 * Each path has its kind as class, and the group around it decides the look. Streets are therefore
 * drawn three times: in .town as a band of blocks 2600 metres wide, in .edge as a darker border,
 * and plain on top. The border is 5.5 - 3.5 = 2 screen pixels wider, so one shows on either side.
 * Paths come in the order of ways, not in that of the arguments.
 */
const drawn = (...kinds: string[]) =>
  ways
    .filter(({ kind }) => kinds.includes(kind))
    .map(({ kind, spots }) => `<path class="${kind}" d="${curve(spots)}"/>`)
    .join('')

/** The whole region, a unit to the metre. `--pixel` is how many of them a pixel spans: words keep their size. */
export const drawRegion = () => `<svg xmlns="http://www.w3.org/2000/svg" aria-hidden="true">
<style>
  svg { position: absolute; top: 50%; left: 50%; width: 1px; height: 1px; overflow: visible; }
  #map { transform: scale(calc(1 / var(--pixel))) translate(calc(var(--x) * -1px), calc(var(--y) * -1px)); }
  path { fill: none; stroke-linecap: round; stroke-linejoin: round; }
  .town .street { stroke: url(#blocks); stroke-width: 2600px; }
  .hamlet { fill: url(#blocks); }
  .field { fill: #e2ead2; opacity: calc(1.5 - var(--pixel) / 28); }
  .alley { stroke: #fff; stroke-width: calc(5px + 1.8px * var(--pixel)); opacity: calc(1.5 - var(--pixel) / 28); }
  .park { fill: #cfe9c6; }
  .river { stroke: #a9d4f2; stroke-width: 560px; }
  .tributary { stroke: #a9d4f2; stroke-width: 220px; }
  .street { stroke: #fff; stroke-width: calc(8px + 3.5px * var(--pixel)); }
  .avenue { stroke: #ffe3a0; stroke-width: calc(14px + 5px * var(--pixel)); }
  .edge .street { stroke: #d9d6cf; stroke-width: calc(8px + 5.5px * var(--pixel)); }
  .edge .avenue { stroke: #eabf68; stroke-width: calc(14px + 6.5px * var(--pixel)); }

  .name {
    opacity: calc((var(--until) - var(--pixel)) * 9);
    transform: translate(var(--at)) scale(var(--pixel));
    font-size: 11px;
    fill: #555;
    stroke: #fff;
    stroke-width: 3px;
    stroke-linejoin: round;
  }
  text { paint-order: stroke; }
  circle { stroke-width: 1px; }
  .way { text-anchor: middle; }
  .steep { writing-mode: vertical-rl; }
  .name.river, .name.tributary { fill: #3f7fb0; stroke: #a9d4f2; }
  .spot circle { fill: #2f9e57; }
  .hotel circle { fill: #7a6ad8; }
  .food circle { fill: #ef8a3c; }
  .shop circle { fill: #b9812f; }
  .station circle, .parking circle { fill: #3584e4; }
  .city { opacity: calc((var(--pixel) - 12) * 9); font-size: 16px; font-weight: 600; text-anchor: middle; }
</style>
<pattern id="blocks" width="960" height="840" patternUnits="userSpaceOnUse">
  <rect width="960" height="840" fill="#f4f2ed"/>
  <path d="M0 130H960M0 420L420 400L960 420M0 660H960M150 0V840M420 130V660M640 0L660 420L640 840M830 130V420" class="alley"/>
</pattern>
<pattern id="country" width="3100" height="2700" patternUnits="userSpaceOnUse">
  <rect width="3100" height="2700" fill="#eaefdf"/>
  <path class="field" d="M300 500Q900 100 1500 420T1300 1150T300 500zM1900 1500Q2500 1250 2850 1650T2500 2400T1900 1500z"/>
  <path class="alley" d="M0 1300C900 1000 1700 1700 3100 1300M1700 0C1300 900 2100 1900 1700 2700"/>
</pattern>
<g id="map">
  <rect x="-2e7" y="-2e7" width="4e7" height="4e7" fill="url(#country)"/>
  <g class="town">${drawn('street')}</g>
  <path class="hamlet" d="${hamlets}"/>
  <path class="park" d="${parks}"/>
  ${drawn('river', 'tributary')}
  <g class="edge"><path class="street" d="${lanes}"/>${drawn('street', 'avenue')}</g>
  <path class="street" d="${lanes}"/>${drawn('street', 'avenue')}
  ${names.map(({ x, y, kind, until, drawing }) => `<g class="name ${kind}" style="--until:${until.toFixed(1)};--at:${x}px,${y}px">${drawing}</g>`).join('')}
</g>
</svg>`
