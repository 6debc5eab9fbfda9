import { FileOpener } from '@capacitor-community/file-opener'
import { FileTransfer } from '@capacitor/file-transfer'
import { Directory, Filesystem } from '@capacitor/filesystem'
import { ignore } from '../utils/async'
import { askInTurn } from './askInTurn'

const file = { directory: Directory.Cache, path: 'update.apk' }
const discard = () => Filesystem.deleteFile(file).catch(ignore)

/** Android only: downloads a package and hands it to the system's installer, which checks its signature. */
export async function installPackage(url: string, onProgress: (share: number) => void) {
  // Up to Android 10 the download itself would ask.
  await askInTurn(() => Filesystem.requestPermissions())
  await discard()
  const { uri } = await Filesystem.getUri(file)
  const listener = await FileTransfer.addListener('progress', ({ bytes, contentLength }) => {
    if (contentLength > 0) onProgress(bytes / contentLength)
  })
  try {
    await FileTransfer.downloadFile({ url, path: uri, progress: true, connectTimeout: 20_000, readTimeout: 20_000 })
  } catch (error) {
    await discard()
    throw error
  } finally {
    void listener.remove()
  }
  await FileOpener.open({ filePath: uri, contentType: 'application/vnd.android.package-archive' })
}
