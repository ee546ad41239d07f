import type { TFunction } from 'i18next';
import { actionKeys, type CallAction } from '@/core/rules/callAction';

const isKnown = (action: string): action is CallAction => Object.hasOwn(actionKeys, action);

/** The action in the user's language; one that isn't known as it came. */
export function translateAction(action: string | null | undefined, t: TFunction): string {
  if (!action) return '';
  return isKnown(action) ? t(`leadCalls.actions.${actionKeys[action]}`) : action;
}
