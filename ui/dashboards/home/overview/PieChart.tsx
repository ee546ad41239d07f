/*
 * Draws one scope's status counts as a ring of SVG slices with the total in the middle. Segments
 * are laid end to end by angle, `ringPath` outlines each slice, and a click or key press hands the
 * tasks that `tasksOf` picks to `onSliceClick`. The only state is the hovered segment with the
 * pointer's place, which widens that slice, dims the others and positions a tooltip rendered into
 * the document body.
 */
import { useState, type PointerEvent } from 'react';
import { createPortal } from 'react-dom';
import type { TaskListEntry } from '@/core/types/taskListEntry';
import { tasksOf, type StatusSegment } from '../../shared/buildBar';
import { at, ringPath } from './ringPath';

export interface ScopeInputs {
  segments: readonly StatusSegment[];
  tasks: readonly TaskListEntry[];
  /**
   * The whole that each segment's count is divided by, so the ring closes exactly only when the
   * counts add up to it.
   */
  total: number;
  scopeLabel: string;
}

interface Props extends ScopeInputs {
  /** Stands under the total in the middle. */
  label: string;
  onSliceClick: (tasks: TaskListEntry[], title: string) => void;
}

const OUTER = 60;
const HOVERED = 65;
/**
 * Used here just to centre the counts; `ringPath` cuts the hole with its own constant, so both
 * must change together.
 */
const INNER = 34;
/** Narrower pieces have no room for their count. */
const LABELLED_FROM = 0.4;

export function PieChart({ segments, tasks, label, total, onSliceClick, scopeLabel }: Props) {
  const [hovered, setHovered] = useState<{ segment: StatusSegment; left: number; top: number }>();
  // Comes after the hook, whose call must not be conditional, and before the division by `total`.
  if (!total) return null;
  // Twelve o'clock: SVG's y axis points down, so angles grow clockwise.
  let angle = -Math.PI / 2;
  const slices = segments.map((segment) => {
    const start = angle;
    // With 2 of 8 tasks the sweep is a quarter turn, π/2, taking the first slice from twelve to
    // three o'clock.
    const sweep = (segment.count / total) * Math.PI * 2;
    angle += sweep;
    return { segment, start, sweep };
  });
  const follow = (segment: StatusSegment) => (event: PointerEvent) =>
    setHovered({ segment, left: event.clientX + 12, top: event.clientY - 10 });

  return (
    <div className="status-pie">
      <svg viewBox="0 0 160 160" role="group" aria-label={scopeLabel}>
        {slices.map(({ segment, start, sweep }) => {
          const isHovered = hovered?.segment.mid === segment.mid;
          const outer = isHovered ? HOVERED : OUTER;
          const open = () => onSliceClick(tasksOf(tasks, segment), `${scopeLabel} — ${segment.label}`);
          // Halfway between the edges: radius 47 at rest, 49.5 when hovered.
          const [x, y] = at((outer + INNER) / 2, start + sweep / 2).split(' ');
          return (
            <g
              key={segment.mid}
              role="button"
              tabIndex={0}
              aria-label={`${segment.label}: ${segment.count}`}
              opacity={hovered && !isHovered ? 0.55 : 1}
              onPointerMove={follow(segment)}
              onPointerLeave={() => setHovered(undefined)}
              onClick={open}
              onKeyDown={(event) => {
                if (event.key !== 'Enter' && event.key !== ' ') return;
                // Keeps the space bar from scrolling the page.
                event.preventDefault();
                open();
              }}
            >
              <path d={ringPath(start, sweep, outer)} style={{ fill: segment.color }} />
              {sweep > LABELLED_FROM && (
                <text x={x} y={y} className="status-pie-count">
                  {segment.count}
                </text>
              )}
            </g>
          );
        })}
        <text x="80" y="75" className="status-pie-total">
          {total}
        </text>
        <text x="80" y="93" className="status-pie-caption">
          {label}
        </text>
      </svg>
      <p>{scopeLabel}</p>
      {hovered &&
        createPortal(
          <div className="status-pie-tooltip" style={{ left: hovered.left, top: hovered.top }}>
            <span className="status-swatch" style={{ backgroundColor: hovered.segment.color }} />
            {hovered.segment.label}: <strong>{hovered.segment.count}</strong>
          </div>,
          document.body,
        )}
    </div>
  );
}
