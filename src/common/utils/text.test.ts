import { expect, test } from 'vitest'
import { splitPictures } from './text'

// Only a comma before http, a slash, another comma or the end parts the list, so ",w_200" and
// ",2.webp" stay whole.
test('a comma within an address does not part it', () => {
  const resized = 'https://pic.example.com/a.jpg?process=resize,w_200,h_150'
  const painted = '/pictures/b,2.webp'
  expect(splitPictures(`${resized},${painted},,http://pic.example.com/c.jpg,`)).toEqual([
    resized,
    painted,
    'http://pic.example.com/c.jpg',
  ])
})
