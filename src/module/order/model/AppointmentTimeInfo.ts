/*
 * Reads the two ends of a time span as texts, without parsing them.
 */
import { record, texts } from '@/common/model/record'

export const AppointmentTimeInfo = record(texts('BeginTime', 'EndTime'))
