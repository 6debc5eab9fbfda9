import { whileOpen } from '../../navigation/flow'
import { withLoading } from '../../navigation/loading'
import { chooseFile } from '../../phone/chooseFile'
import { compressIdCard, getCompressImage, readPicture } from '../../phone/compress'
import { toast } from '../../utils/toast'
import { showSeleteDialog } from '../MyDialog'

/** Asks "camera or library", then gets the picture. `unreadable` replaces the toast for a file that is no picture. */
export async function choosePicture(unreadable?: string) {
  return takeOver(await askAndPick(true), unreadable)
}

/** A picture, compressed when large. None when the user cancels, or is told that the file is of no use. */
export async function getImagePicker(isCamera: boolean): Promise<File | undefined> {
  return takeOver(await pick(true, isCamera))
}

/** Making it smaller takes seconds, in which a form would go out with the picture that this one replaces. */
const takeOver = async (file?: File, unreadable?: string) =>
  file && withLoading('', () => usablePicture(file, unreadable))

/** Asks "camera or library", and answers the file as it was chosen. */
export async function askAndPick(isImage: boolean) {
  const choice = await (isImage
    ? showSeleteDialog('拍照', '从相册选择图片')
    : showSeleteDialog('拍摄', '从相册选择视频'))
  return choice === undefined ? undefined : pick(isImage, choice === 0)
}

export const pick = (isImage: boolean, isCamera: boolean) =>
  whileOpen(chooseFile(isImage ? 'image/*' : 'video/*', isCamera))

export async function usablePicture(file: File, unreadable = '无法读取该图片，请重新选择') {
  if (!(await whileOpen(readPicture(file)))) {
    const isHeic = /hei[cf]$/i.test(file.type || file.name)
    return void toast(isHeic ? '暂不支持HEIC格式，请选择JPG或PNG图片' : unreadable)
  }
  // What only this phone can read would be a broken picture on all others.
  return /^image\/(jpeg|png|gif|webp)$/.test(file.type) ? compressIdCard(file) : getCompressImage(file)
}

export function usableVideo(file: File) {
  const isVideo = file.size > 0 && (!file.type || file.type.startsWith('video/'))
  return isVideo ? file : void toast('无法读取该视频，请重新选择')
}
