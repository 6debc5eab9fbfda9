import { useDocumentVisibility } from '@vueuse/core'
import { onWatcherCleanup, ref, watch, type Ref } from 'vue'
import { useScreen } from '../navigation/screen'
import { noteReason } from '../utils/async'
import { askInTurn } from './askInTurn'
import { draw } from './canvas'

const PROBLEMS: Record<string, string> = {
  NotAllowedError: '无法使用相机，请在设置中允许访问相机',
  NotFoundError: '未检测到可用的相机',
  NotReadableError: '相机被其他应用占用，请稍后重试',
}

/** Shows the camera, without sound, in a video element that it covers; only while its screen is in front of the user. */
export function useCamera(video: Readonly<Ref<HTMLVideoElement | null>>, facingMode: 'user' | 'environment') {
  const { isOnTop } = useScreen()
  const visibility = useDocumentVisibility()
  const tries = ref(0)
  const isLive = ref(false)
  const problem = ref('')

  watch([video, isOnTop, visibility, tries], async ([element, onTop, sight]) => {
    if (!element || !onTop || sight === 'hidden') return
    let stream: MediaStream | undefined
    let wanted = true
    const release = () => stream?.getTracks().forEach((track) => track.stop())
    const fail = (text: string) => {
      release()
      isLive.value = false
      problem.value = text
    }
    onWatcherCleanup(() => {
      wanted = isLive.value = false
      release()
    })

    problem.value = ''
    if (!navigator.mediaDevices) return fail('当前环境不支持使用相机')
    try {
      const wish = { video: { facingMode, width: 1920, height: 1080 } }
      stream = await askInTurn(() => navigator.mediaDevices.getUserMedia(wish))
      if (!wanted) return release()
      stream.getVideoTracks()[0]!.onended = () => fail('相机已断开，请重试')
      element.srcObject = stream
      await element.play()
      if (wanted) isLive.value = true
    } catch (error) {
      noteReason(error)
      if (wanted) fail(PROBLEMS[(error as Error).name] ?? '相机启动失败，请重试')
    }
  })

  /** What shows under an element at this moment, at the camera's own sharpness up to a width; see `draw`. */
  function capture(frame: Element, mostWidth = Infinity, kept?: HTMLCanvasElement) {
    const element = video.value!
    const view = element.getBoundingClientRect()
    const cut = frame.getBoundingClientRect()
    const pixels = Math.min(element.videoWidth / view.width, element.videoHeight / view.height)
    const area = {
      x: element.videoWidth / 2 + (cut.left - view.left - view.width / 2) * pixels,
      y: element.videoHeight / 2 + (cut.top - view.top - view.height / 2) * pixels,
      width: cut.width * pixels,
      height: cut.height * pixels,
    }
    return draw(element, area, Math.min(1, mostWidth / area.width), kept)
  }

  return { isLive, problem, capture, retry: () => void tries.value++ }
}
