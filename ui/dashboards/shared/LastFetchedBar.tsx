/*
 * Tells when the figures were last fetched and puts a refresh button beside it. Until there is a
 * time, the caller's fallback label is shown. Fetching and its state stay with the caller.
 */
import { CalendarDays } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { displayLocale } from '@/core/format/displayLocale';
import { RefreshButton } from './RefreshButton';
import './shared.css';

interface Props {
  lastFetched?: Date;
  /** Shown until the first figures are there. */
  fallbackLabel: string;
  onRefresh: () => void;
  isRefreshing: boolean;
}

/**
 * The locale is asked for on each call and not kept, so a later render picks up a changed one. The
 * time is formatted apart from the day, with seconds, so that two refreshes within a minute can be
 * told apart.
 */
const dayOf = (date: Date) =>
  date.toLocaleDateString(displayLocale(), { day: 'numeric', month: 'long', year: 'numeric' });
const timeOf = (date: Date) =>
  date.toLocaleTimeString(displayLocale(), { hour: '2-digit', minute: '2-digit', second: '2-digit' });

export function LastFetchedBar({ lastFetched, fallbackLabel, onRefresh, isRefreshing }: Props) {
  const { t } = useTranslation();
  return (
    <div className="last-fetched">
      <CalendarDays size={15} aria-hidden />
      <span>
        {lastFetched
          ? `${t('dashboard.lastFetched')}: ${dayOf(lastFetched)}, ${timeOf(lastFetched)}`
          : fallbackLabel}
      </span>
      <RefreshButton onRefresh={onRefresh} isRefreshing={isRefreshing} />
    </div>
  );
}
