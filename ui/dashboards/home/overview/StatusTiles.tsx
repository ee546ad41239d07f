/*
 * Shows one scope's statuses as a row of buttons, each with its label and count, as the
 * counterpart of `PieChart` on the same inputs. A click narrows the scope's tasks with `tasksOf`
 * and passes them up with a title made of scope and status.
 */
import type { CSSProperties } from 'react';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { tasksOf } from '../../shared/buildBar';
import type { ScopeInputs } from './PieChart';

interface Props extends ScopeInputs {
  onTileClick: (tasks: TaskListEntry[], title: string) => void;
}

export function StatusTiles({ segments, tasks, total, scopeLabel, onTileClick }: Props) {
  // A scope without tasks leaves out its heading too, even if it has segments.
  if (!total) return null;
  return (
    <div className="status-tiles">
      <h3>
        {scopeLabel} · {total}
      </h3>
      <div>
        {segments.map((segment) => (
          <button
            key={segment.mid}
            type="button"
            title={segment.label}
            // A colour only: the text comes from the server and must not name a picture.
            style={{ '--status': segment.color } as CSSProperties}
            onClick={() => onTileClick(tasksOf(tasks, segment), `${scopeLabel} — ${segment.label}`)}
          >
            <span className="status-tile-ring" aria-hidden />
            <span className="status-tile-label">{segment.label}</span>
            <strong>{segment.count}</strong>
          </button>
        ))}
      </div>
    </div>
  );
}
