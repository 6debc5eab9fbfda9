import { push } from '../navigation/stack'

const PhotpGalleryPage = () => import('./PhotpGalleryPage.vue')

export function openPhotpGallery(startIndex: number, pictures: (string | undefined)[] | undefined) {
  if (pictures?.length) void push(PhotpGalleryPage, { pictures, startIndex })
}
