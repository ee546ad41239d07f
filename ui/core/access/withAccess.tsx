import type { ComponentType } from 'react';
import type { AccessCheck } from './canAccess';
import { useAccess, type AccessContextValue } from './useAccess';

/** What a gated widget is given besides its caller's inputs. */
export type AccessFields = Pick<AccessContextValue, 'user' | 'can' | 'fetchFeaturesAndPermissions'>;

/** The question a gated widget asks, given anew at each of its uses. */
export interface GateInputs {
  featureCode?: string;
  /** Verbs of `permissions`. */
  permission?: readonly string[];
  /** The answer of the role-free rules. */
  hasLegacyPermission?: boolean;
}

function useAccessFields(check: AccessCheck): AccessFields | undefined {
  const access = useAccess();
  if (!access?.can(check)) return undefined;
  const { user, can, fetchFeaturesAndPermissions } = access;
  return { user, can, fetchFeaturesAndPermissions };
}

/** The widget, drawn only while the question is answered yes. To be called once, outside any component. */
export function withAccess<P extends object>(Widget: ComponentType<P>, check: AccessCheck) {
  return withAccessOrFallback<P>(Widget, undefined, check);
}

/** As `withAccess`, with another widget in the place of a refused one. */
export function withAccessOrFallback<P extends object>(
  Widget: ComponentType<P>,
  Fallback: ComponentType<P> | undefined,
  check: AccessCheck,
) {
  return function Gated(props: P) {
    const fields = useAccessFields(check);
    if (fields) return <Widget {...props} {...fields} />;
    return Fallback ? <Fallback {...props} /> : null;
  };
}

/** A gated form of the widget whose question comes with each use. */
export function createAccessComponent<P extends object>(Widget: ComponentType<P>) {
  return function Gated({
    featureCode = '',
    permission,
    hasLegacyPermission = true,
    ...props
  }: P & GateInputs) {
    const fields = useAccessFields({ feature: featureCode, permissions: permission, hasLegacyPermission });
    if (!fields) return null;
    // Compared by value: callers build the list of verbs anew at each drawing, and what the widget holds must stay.
    const question = JSON.stringify([featureCode, permission, hasLegacyPermission]);
    return <Widget key={question} {...(props as unknown as P)} {...fields} />;
  };
}
