import { whileOpen } from '../../navigation/flow'
import { showSeleteDialog } from '../MyDialog'
import { toast } from '../../utils/toast'
import { chooseFile } from '../../phone/chooseFile'
import { compressIdCard, getCompressImage, readPicture } from '../../phone/compress'

/** Asks "camera or library", then gets the picture. */
export const choosePicture = () => askAndPick(true, '拍照', '从相册选择图片')

export const chooseVideo = () => askAndPick(false, '拍摄', '从相册选择视频')

async function askAndPick(isImage: boolean, text1: string, text2: string) {
  const choice = await showSeleteDialog(text1, text2)
  return choice === undefined ? undefined : getImagePicker(isImage, choice === 0)
}

/** A picture (compressed when large) or a video. None when the user cancels, or is told that the file is of no use. */
export async function getImagePicker(isImage: boolean, isCamera: boolean): Promise<File | undefined> {
  const file = await whileOpen(chooseFile(isImage ? 'image/*' : 'video/*', isCamera))
  return file && (isImage ? usablePicture(file) : usableVideo(file))
}

async function usablePicture(file: File) {
  if (!(await whileOpen(readPicture(file)))) {
    const isHeic = /hei[cf]$/i.test(file.type || file.name)
    return void toast(isHeic ? '暂不支持HEIC格式，请选择JPG或PNG图片' : '无法读取该图片，请重新选择')
  }
  // What only this phone can read would be a broken picture on all others.
  return /^image\/(jpeg|png|gif|webp)$/.test(file.type) ? compressIdCard(file) : getCompressImage(file)
}

function usableVideo(file: File) {
  const isVideo = file.size > 0 && (!file.type || file.type.startsWith('video/'))
  return isVideo ? file : void toast('无法读取该视频，请重新选择')
}
