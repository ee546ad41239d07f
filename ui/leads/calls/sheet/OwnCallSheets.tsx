/*
 * Two ready-made call sheets: one with the request controls, one starting at yesterday in UTC with
 * a changeable day.
 */
import { addDays } from '@/core/format/calendarUnits';
import { useToday } from '@/core/hooks/useToday';
import { utcToday } from '@/core/rules/callDays';
import { CallSheet } from './CallSheet';

export const MyCalls = () => <CallSheet showRequest />;
export const PreviousLists = () => <CallSheet date={addDays(useToday(utcToday), -1)} canChangeDay />;
