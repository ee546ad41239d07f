import { useIsNarrow } from '@/core/hooks/useIsNarrow';

/** Whether the closed menu shows as a strip of icons. */
export function useIsRail(isOpen: boolean): boolean {
  const isNarrow = useIsNarrow();
  return !isOpen && !isNarrow;
}
