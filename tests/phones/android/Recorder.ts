import { setTimeout as sleep } from 'node:timers/promises'
import type { Plugin } from './bridge'
import type { Permissions } from './Permissions'

/** The real plugin names a file by the second of its start, so two recordings may have the same. Here all do. */
const FILE = 'file:///cache/recording.m4a'

/** The phone's one recorder, and the files that it leaves. */
export class Recorder {
  readonly files = new Map<string, Buffer>()
  begun = 0
  isRecording = false
  hears = () => true

  constructor(private readonly permissions: Permissions) {}

  readonly plugin: Plugin = {
    checkPermissions: () => ({ recordAudio: this.permissions.state('microphone') }),
    requestPermissions: async () => ({ recordAudio: await this.permissions.ask('microphone') }),
    startRecording: () => {
      if (this.isRecording) throw new Error('Recording already in progress.')
      this.isRecording = true
      this.files.set(FILE, Buffer.from(`sound ${++this.begun}`))
    },
    stopRecording: () => {
      if (!this.isRecording) throw new Error('No active recording to stop.')
      this.isRecording = false
      if (!this.hears()) this.files.set(FILE, Buffer.from('silence'))
      return { uri: FILE }
    },
  }

  /** The file plugin works on a thread of its own, and later calls overtake it. */
  async deleteFile(path: string) {
    await sleep(100)
    this.files.delete(path)
  }
}
