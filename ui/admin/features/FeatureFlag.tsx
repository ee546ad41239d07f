/*
 * Shows the feature flags as cards by group, beside a choice of groups and below a search box. One
 * read supplies `flags`, and the groups, figures and cards are worked out from it at each render,
 * so they need no state of their own. The group choices and the figures come from the full list,
 * the cards from the filtered one. Each item is handed `reload`, with which it can have the flags
 * read again.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { LoadingSpinner } from '@/core/controls/display/LoadingSpinner';
import { ReadFailed } from '@/core/controls/display/ReadFailed';
import { SearchBox } from '@/core/controls/fields/SearchBox';
import { showErrorToast } from '@/core/feedback/toasts';
import { useLatestRead } from '@/core/hooks/useLatestRead';
import { RecordHead } from '@/core/records/RecordHead';
import { FeatureFlagItem } from './FeatureFlagItem';
import { ALL, getAllFlags } from './featureFlagService';
import { countOn, filterFlags, groupFlags } from './flagGroups';
import './FeatureFlag.css';

/** The switches by which the firm fits the application to its ways. */
export function FeatureFlag() {
  const { t } = useTranslation();
  // `ALL` is also the name of the first choice below, so that one is pressed at the start.
  const [group, setGroup] = useState(ALL);
  const [search, setSearch] = useState('');
  const {
    data: flags,
    failed,
    reload,
  } = useLatestRead('all', async () => {
    const list = (await getAllFlags())?.data;
    if (list === undefined) showErrorToast(t('featureFlags.errorToast'));
    // Lets only a list through, so that the grouping and counting below can rely on an array.
    return Array.isArray(list) ? list : undefined;
  });

  // Before the first answer an empty list stands in for the flags, which lets the lines below run
  // without checks of their own.
  const groups = groupFlags(flags ?? []);
  // Looks in the unfiltered groups, so the figures do not change during a search: a group with 3
  // of 8 turned on still says so when only one of its flags matches.
  const countOf = (name: string) => countOn(groups.find((one) => one.name === name)?.flags ?? []);
  const all = countOn(flags ?? []);
  // Filters before grouping, so that the cards are made from the matching flags alone.
  const cards = groupFlags(filterFlags(flags ?? [], group, search));
  // Draws one button of the group choice, for `ALL` as well as for each group. The name serves as
  // the key and as the value put into `group`, while `aria-pressed` tells assistive technology
  // which one is chosen.
  const choice = (name: string, label: string, { on, total }: { on: number; total: number }) => (
    <button
      key={name}
      type="button"
      className="flag-group-choice"
      aria-pressed={name === group}
      onClick={() => setGroup(name)}
    >
      <span>{label}</span>
      <span className="flag-group-figures">
        {on}/{total}
      </span>
    </button>
  );
  // The second argument is the text i18next falls back to when the key has no translation.
  const searchLabel = t('featureFlags.searchPlaceholder', 'Search features');

  return (
    <section>
      <RecordHead
        title={t('featureFlags.featureFlags')}
        description={
          <>
            {t('featureFlags.description')}
            {flags && (
              <span className="flag-summary">
                {t('featureFlags.summary', '{{on}} of {{total}} turned on', all)}
              </span>
            )}
          </>
        }
      >
        <SearchBox label={searchLabel} value={search} onChange={setSearch} />
      </RecordHead>
      {!flags &&
        (failed ? <ReadFailed isCard retry={() => void reload()} /> : <LoadingSpinner variant="inline" />)}
      {flags && (
        <div className="flag-columns">
          <nav className="flag-groups" aria-label={t('featureFlags.filterByFlag')}>
            {choice(ALL, t('featureFlags.allGroups', 'All'), all)}
            {groups.map(({ name }) => choice(name, name, countOf(name)))}
          </nav>
          <div className="flag-cards">
            {cards.length === 0 && (
              <p className="card empty-state">
                {t('featureFlags.noResults', 'No features match your search.')}
              </p>
            )}
            {cards.map(({ name, flags: kept }) => (
              <section key={name} className="card">
                <header className="flag-card-head">
                  <h2>{name}</h2>
                  <span>{t('featureFlags.groupCount', '{{on}} of {{total}} on', countOf(name))}</span>
                </header>
                {kept.map((flag) => (
                  <FeatureFlagItem key={flag.id} flag={flag} readAgain={reload} />
                ))}
              </section>
            ))}
          </div>
        </div>
      )}
    </section>
  );
}
