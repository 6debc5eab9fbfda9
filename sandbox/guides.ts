/*
 * Serves the audio guide of a place: its stops, their spoken commentary and the tour film.
 * Commentary is not read from disk but made by `chime` from the number in the file name.
 */
import { readFile } from 'node:fs/promises'
import { stopsOf } from './guides/stops'
import { chime } from './kit/chime'
import { paged, route, serve } from './kit/route'
import { sendFile } from './kit/sendFile'
import { listingOf } from './region/findPlaces'
import { metresBetween } from './region/places'

route('main/Site/GetTourVoiceGuide', ({ body }) => {
  const user = { latitude: Number(body.latitude), longitude: Number(body.longitude) }
  const stops = stopsOf(listingOf(body.tm_se_TourID))
  // A missing, unreadable or zero latitude leaves the distance undefined.
  return paged(
    stops.map((stop) => ({ ...stop, distance: user.latitude ? metresBetween(user, stop) : undefined })),
    body,
  )
})

// '82.wav' parses to 82; a name without a leading number becomes 1.
serve('guides/commentary/', (name, response, request) => sendFile(chime(parseInt(name) || 1), response, request))

serve('guides/tour.mp4', async (_, response, request) => {
  const film = await readFile(new URL('guides/tour.mp4', import.meta.url))
  await sendFile(new Blob([film], { type: 'video/mp4' }), response, request)
})
