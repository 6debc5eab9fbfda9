/*
 * Serves the browser's map script and the region's SVG, drawn anew for each request.
 */
import { serve, serveScript } from './kit/route'
import { drawRegion } from './map/drawRegion'

serveScript('map/maps', new URL('map/amap.js', import.meta.url))

serve('map/region.svg', (_, response) => response.writeHead(200, { 'content-type': 'image/svg+xml' }).end(drawRegion()))
