import { record, texts } from '@/common/model/record'

/** A merchant offers the health check when this names its centre. */
export const HealthInfo = record(texts('Id', 'CenterMac'))

export const HealthColor = record(texts('color'))

/** What the health service may answer, in the order of the legend. */
export const HEALTH_STATES = [
  { color: 'green', name: '正常', paint: '#4CAF50' },
  { color: 'orange', name: '居家隔离', paint: '#FF9800' },
  { color: 'red', name: '集中隔离', paint: '#F44336' },
]
export type HealthState = (typeof HEALTH_STATES)[number]
