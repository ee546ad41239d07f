import { useVirtualizer } from '@tanstack/react-virtual';
import { cloneElement, useLayoutEffect, useRef, type ReactElement } from 'react';
import { components, type GroupBase, type MenuListProps, type OptionProps } from 'react-select';

const ROW_HEIGHT = 32;
/** Shorter lists are drawn whole. */
const WINDOWED_FROM = 60;

type Row<O, M extends boolean, G extends GroupBase<O>> = ReactElement<OptionProps<O, M, G>>;

/** The list of a select's menu; of a long one only the rows in view are drawn. */
export function WindowedMenuList<O, M extends boolean, G extends GroupBase<O>>(
  props: MenuListProps<O, M, G>,
) {
  const { children } = props;
  return Array.isArray(children) && children.length >= WINDOWED_FROM ? (
    <RowsInView {...props} rows={children as Row<O, M, G>[]} />
  ) : (
    <components.MenuList {...props} />
  );
}

function RowsInView<O, M extends boolean, G extends GroupBase<O>>({
  rows,
  ...props
}: MenuListProps<O, M, G> & { rows: Row<O, M, G>[] }) {
  const list = useRef<HTMLDivElement | null>(null);
  const focused = rows.findIndex((row) => row.props.isFocused);
  const virtualizer = useVirtualizer({
    count: rows.length,
    getScrollElement: () => list.current,
    estimateSize: () => ROW_HEIGHT,
    overscan: 4,
    initialRect: { width: 0, height: props.maxHeight },
  });
  const shown = virtualizer.getVirtualItems();
  const first = shown[0]?.index ?? 0;
  const last = shown.at(-1)?.index ?? 0;

  // The select itself scrolls to a focused row that is drawn; one that is not must be brought in first.
  useLayoutEffect(() => {
    if (focused >= 0 && (focused < first || focused > last)) virtualizer.scrollToIndex(focused);
    // Scrolling away from the focused row must not lead back to it.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [focused, rows.length]);

  const { innerRef, innerProps, maxHeight } = props;
  return (
    <div
      {...innerProps}
      ref={(element) => {
        list.current = element;
        if (typeof innerRef === 'function') innerRef(element);
      }}
      className="select-base__menu-list select-base__menu-list--windowed"
      style={{ maxHeight }}
    >
      <div style={{ height: shown[0]?.start ?? 0 }} />
      {shown.map(({ index }) => {
        const row = rows[index];
        if (!row) return null;
        const place = { 'aria-setsize': rows.length, 'aria-posinset': index + 1 };
        return cloneElement(row, { innerProps: { ...row.props.innerProps, ...place } } as Partial<
          OptionProps<O, M, G>
        >);
      })}
      <div style={{ height: virtualizer.getTotalSize() - (shown.at(-1)?.end ?? 0) }} />
    </div>
  );
}
