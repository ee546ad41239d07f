/*
 * Draws a row of tabs without state of its own: a click only reports the key, and the highlight
 * moves once the caller passes that key back as the active one.
 */
import { tabStyle } from './tokens';

interface Props<K extends string> {
  tabs: readonly { key: K; label: string }[];
  active: K;
  /** Also called for the active tab. */
  onChoose: (key: K) => void;
}

export const TabStrip = <K extends string>({ tabs, active, onChoose }: Props<K>) => (
  <div className="dash-tabs" role="tablist">
    {tabs.map(({ key, label }) => (
      <button
        key={key}
        type="button"
        role="tab"
        aria-selected={key === active}
        className={tabStyle(key === active)}
        onClick={() => onChoose(key)}
      >
        {label}
      </button>
    ))}
  </div>
);
