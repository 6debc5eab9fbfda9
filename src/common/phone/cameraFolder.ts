import { ignore } from '../utils/async'
import { platform } from './platform'

// Android's camera hands a photo over as a file in the app's picture folder, where an ID card would lie for good.

/** The photo, held in memory only. */
export async function takeFromCameraFolder(photo?: File): Promise<File | undefined> {
  if (platform !== 'android') return photo
  // What cannot be read comes out empty, and is turned down like any file that is no picture.
  const copy = photo && new File([(await photo.arrayBuffer().catch(ignore)) ?? ''], photo.name, { type: photo.type })
  void emptyCameraFolder()
  return copy
}

/** Also for the start: the system may have ended the app while its camera was open. */
export async function emptyCameraFolder() {
  if (platform !== 'android') return
  await import('@capacitor/filesystem')
    .then(({ Directory, Filesystem }) =>
      Filesystem.rmdir({ directory: Directory.External, path: 'Pictures', recursive: true }),
    )
    .catch(ignore)
}
