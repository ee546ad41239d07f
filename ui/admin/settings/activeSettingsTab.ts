import { TAB_PARAM } from '@/core/access/useTabParam';

/** Who comes back from an authorisation at Zoho, which knows no tabs, wants the invoice settings. */
export function activeSettingsTab(keys: readonly string[], query: URLSearchParams): string | undefined {
  const asked = query.get(TAB_PARAM);
  if (asked && keys.includes(asked)) return asked;
  if ((query.get('zoho') || query.get('zohobooks')) && keys.includes('invoice')) return 'invoice';
  return keys[0];
}
