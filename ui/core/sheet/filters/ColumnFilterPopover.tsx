import { useEffect, useEffectEvent, useRef, type ReactNode, type RefObject } from 'react';
import { useTranslation } from 'react-i18next';
import { FilterBox } from './FilterBox';

interface Props {
  anchor: RefObject<HTMLElement | null>;
  label: string;
  onClose: () => void;
  onClear: () => void;
  children?: ReactNode;
}

/** The filter that opens below a column's funnel. */
export function ColumnFilterPopover({ anchor, label, onClose, onClear, children }: Props) {
  const { t } = useTranslation();
  const panel = useRef<HTMLDivElement>(null);

  const leave = () => {
    // The user goes on from the funnel.
    if (panel.current?.contains(document.activeElement)) anchor.current?.focus({ preventScroll: true });
    onClose();
  };
  const leaveByEscape = useEffectEvent(({ key }: KeyboardEvent) => {
    if (key === 'Escape') leave();
  });
  useEffect(() => {
    const onKeyDown = (event: KeyboardEvent) => leaveByEscape(event);
    document.addEventListener('keydown', onKeyDown);
    return () => document.removeEventListener('keydown', onKeyDown);
  }, []);

  return (
    <FilterBox
      ref={panel}
      trigger={anchor}
      gap={6}
      label={label}
      ariaLabel={t('taskSheet.filterBy', { column: label })}
      onClose={onClose}
      onLeave={leave}
      onClear={onClear}
      // What is typed here is no key press of the table around the funnel.
      onKeyDown={(event) => event.stopPropagation()}
    >
      {children}
    </FilterBox>
  );
}
