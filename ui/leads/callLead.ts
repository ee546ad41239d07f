import { showErrorToast } from '@/core/feedback/toasts';

/** Hands the number, as it was typed, to the computer's telephone program. */
export function callLead(mobile: string | null | undefined): void {
  if (!mobile?.trim()) return showErrorToast('Please Enter the Mobile Number');
  window.open(`tel:${mobile}`, '_blank', 'noopener');
}
