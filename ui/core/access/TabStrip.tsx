import type { ReactNode } from 'react';
import './AccessControlledTabs.css';

interface StripTab<K extends string> {
  key: K;
  title: string;
  /** For guided tours. */
  anchor?: string;
}

interface Props<K extends string> {
  tabs: readonly StripTab<K>[];
  active: K;
  onChoose: (key: K) => void;
  anchor?: string;
  /** Buttons at the right. */
  children?: ReactNode;
}

/** Tabs that a page keeps to itself; those with an address of their own are `AccessControlledTabs`. */
export const TabStrip = <K extends string>({ tabs, active, onChoose, anchor, children }: Props<K>) => (
  <div className="access-tabs-header">
    <div className="access-tabs-strip" role="tablist" data-tour={anchor}>
      {tabs.map(({ key, title, anchor: tabAnchor }) => (
        <button
          key={key}
          type="button"
          role="tab"
          aria-selected={key === active}
          className={`access-tabs-link ${key === active ? 'active' : ''}`}
          data-tour={tabAnchor}
          onClick={() => onChoose(key)}
        >
          {title}
        </button>
      ))}
    </div>
    {children && <div className="access-tabs-actions">{children}</div>}
  </div>
);
