import { whileOpen } from '@/common/navigation/flow'
import { withLoading } from '@/common/navigation/loading'
import { useBluetooth, type Power } from '@/common/phone/bluetooth/useBluetooth'
import { platform } from '@/common/phone/platform'
import { oneAtATime } from '@/common/utils/async'
import { toast } from '@/common/utils/toast'
import { showCommonDialog } from '@/common/widget/MyDialog'
import { commandBytes } from './commandBytes'

const LOCK_INPUT = { service: 'FFB0', characteristic: 'FFB1' }

function tell(power: Power) {
  if (power === 'unsupported') toast('该设备不支持蓝牙！')
  if (power === 'refused') toast('请在手机设置中允许使用蓝牙和精确定位')
  if (power === 'off') void showCommonDialog('蓝牙未开启,请到手机设置、上滑或下滑找到蓝牙并开启,然后再继续操作!')
}

type Key = { param5?: string; param6?: string }

/** Answers what opens the lock of `getKey`. One call writes at most one command: a lock that toggles would close again. */
export function useDoorLock(getKey: () => Promise<Key | undefined>) {
  // A lock is known by its Bluetooth address, which iOS never tells an app.
  if (platform === 'ios') return async () => toast('苹果手机无法打开门锁，请联系前台')

  const bluetooth = useBluetooth()
  void lookForBluetooth()

  async function lookForBluetooth() {
    tell(await whileOpen(bluetooth.check()))
  }

  async function openLock(address: string, command: string) {
    const power = await whileOpen(bluetooth.check())
    if (power === 'off') toast('蓝牙未开启,请到手机设置或上滑找到蓝牙并开启,然后再继续操作!')
    if (power !== 'on') return tell(power)

    const bytes = commandBytes(command)
    const outcome = bytes ? await whileOpen(bluetooth.send(address, LOCK_INPUT, bytes)) : 'failed'
    // The lock does not answer, so a command that went out is no proof of an open door.
    if (outcome === 'written') toast('开锁指令已发送')
    if (outcome === 'unseen') toast('未搜索到该房间蓝牙锁蓝牙！')
    if (outcome === 'blind') toast('未搜索到该房间蓝牙锁蓝牙！请开启手机定位后重试')
    if (outcome === 'failed') toast('开锁失败！')
  }

  return oneAtATime(async () => {
    const key = await getKey()
    if (!key) return
    const { param5, param6 } = key
    if (param5 && param6) await withLoading('', () => openLock(param5, param6))
    else toast('当前房间未绑定蓝牙锁！')
  })
}
