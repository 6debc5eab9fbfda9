import { takeFromCameraFolder } from './cameraFolder'

// One field for all choices: after a double tap the file still arrives, whichever tap opened the system's picker.
const field = Object.assign(document.createElement('input'), { type: 'file', hidden: true })

let answer: ((file?: File) => void) | undefined

/** Opens the system's picker, or its camera. None when the user cancels. */
export function chooseFile(accept: string, isCamera = false): Promise<File | undefined> {
  answer?.()
  Object.assign(field, { accept, value: '' })
  if (isCamera) field.setAttribute('capture', 'environment')
  else field.removeAttribute('capture')
  document.body.append(field)

  const over = new AbortController()
  return new Promise<File | undefined>((resolve) => {
    answer = resolve
    field.onchange = field.oncancel = () => {
      const file = field.files?.[0]
      resolve(isCamera && accept.startsWith('image/') ? takeFromCameraFolder(file) : file)
    }
    // Older web views never report a cancel; a touch on the app shows that the picker has gone.
    setTimeout(() => addEventListener('pointerdown', () => resolve(undefined), { signal: over.signal }), 2000)
    field.click()
  }).finally(() => over.abort())
}
