import { ignore, within } from '../utils/async'
import { toast } from '../utils/toast'
import { isNative } from './platform'

const lang = 'zh-CN'

/**
 * Says the text aloud, cutting short what is being said. Nobody waits for it, and it never fails: a browser without
 * a Chinese voice shows the text instead. Tests hear it as the window's "speak" event.
 */
export function Speak(text: string): void {
  window.dispatchEvent(new CustomEvent('speak', { detail: text }))
  if (isNative) void speakOnPhone(text).catch(ignore)
  else void within(2000, speakInBrowser(text)).catch(() => toast(`语音播报：${text}`))
}

async function speakOnPhone(text: string) {
  const { TextToSpeech } = await import('@capacitor-community/text-to-speech')
  await TextToSpeech.speak({ text, lang, volume: 1, rate: 1, pitch: 1 })
}

function speakInBrowser(text: string) {
  return new Promise<unknown>((resolve, reject) => {
    const utterance = new SpeechSynthesisUtterance(text)
    utterance.lang = lang
    utterance.onstart = resolve
    utterance.onerror = ({ error }) => (error === 'canceled' || error === 'interrupted' ? resolve : reject)(error)
    speechSynthesis.cancel()
    speechSynthesis.speak(utterance)
  })
}
