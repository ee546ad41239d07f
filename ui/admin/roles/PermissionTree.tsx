/*
 * Draws the permission catalogue as a tree of groups, features and single permissions, with a
 * checkbox at each level. It keeps no selection of its own: every press turns into a list of
 * permission ids, `choose` works out the next selection, and the parent hands it back as a prop.
 * Only the folding of groups is local state.
 */
import { ChevronDown, ChevronRight } from 'lucide-react';
import { useMemo, useState } from 'react';
import { toggled } from '@/core/state/toggled';
import { PermissionBox } from './PermissionBox';
import type { Feature } from './role';
import { choose, countSelected, groupFeatures, idsOf, type Selection } from './selection';
import './PermissionTree.css';

interface Props {
  catalogue: readonly Feature[];
  selection: Selection;
  onChange: (selection: Selection) => void;
}

/** What a role may do: by group, by feature, and each permission alone. */
export function PermissionTree({ catalogue, selection, onChange }: Props) {
  // Grouping depends on the catalogue alone, so ticking a box or folding a group does not repeat
  // it.
  const groups = useMemo(() => groupFeatures(catalogue), [catalogue]);
  // Holds the closed groups, not the open ones, so an empty set means that everything starts open.
  // Groups are remembered by name, which is also their React key, so names must be unique among
  // the groups.
  const [collapsed, setCollapsed] = useState<ReadonlySet<string>>(new Set());
  // Shared by all three levels, which differ only in the ids they pass: those of a whole group,
  // those of one feature, or a single one. `choose` also gets the catalogue and the present
  // selection.
  const press = (ids: readonly number[]) => onChange(choose(catalogue, selection, ids));
  const fold = (name: string) => setCollapsed(toggled(collapsed, name));

  return (
    <section className="permission-tree">
      <header>
        <h3>Permissions</h3>
        <span>
          {selection.length} of {idsOf(catalogue).length} selected
        </span>
      </header>
      {groups.map(({ name, features }) => {
        // Taken from all features of the group, so its box and badge stay right while the group is
        // folded.
        const ids = idsOf(features);
        const isOpen = !collapsed.has(name);
        const Chevron = isOpen ? ChevronDown : ChevronRight;
        return (
          <div key={name} className="permission-group">
            <div className="permission-group-head">
              <PermissionBox
                label={name}
                selected={countSelected(selection, ids)}
                total={ids.length}
                onToggle={() => press(ids)}
              />
              <button
                type="button"
                className="permission-group-fold"
                aria-expanded={isOpen}
                aria-label={name}
                onClick={() => fold(name)}
              >
                <span className="permission-badge">
                  {countSelected(selection, ids)}/{ids.length}
                </span>
                <Chevron size={16} aria-hidden />
              </button>
            </div>
            {isOpen &&
              features.map((feature) => {
                // `idsOf` takes a list of features, hence the array around a single one. A feature
                // with 4 permissions of which 3 are selected shows "3/4" and a half-ticked box.
                const own = idsOf([feature]);
                const selected = countSelected(selection, own);
                return (
                  <div key={feature.id} className="permission-feature">
                    <PermissionBox
                      label={feature.name}
                      selected={selected}
                      total={own.length}
                      onToggle={() => press(own)}
                    />
                    <span className="permission-count">
                      {selected}/{own.length}
                    </span>
                    <div className="permission-chips">
                      {feature.permissions.map(({ id, permissionName }) => (
                        <label key={id} className="permission-chip">
                          <input
                            type="checkbox"
                            className="check-box"
                            checked={selection.includes(id)}
                            aria-label={`${feature.name}: ${permissionName}`}
                            onChange={() => press([id])}
                          />
                          {permissionName}
                        </label>
                      ))}
                    </div>
                  </div>
                );
              })}
          </div>
        );
      })}
    </section>
  );
}
