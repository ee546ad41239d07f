import type { ComponentProps } from 'react';
import { Link } from 'react-router';
import { createAccessComponent, type AccessFields } from './withAccess';

/** Takes off what the gate adds, so that none of it reaches the page as an attribute. */
function plain<P extends object>({
  user: _user,
  can: _can,
  fetchFeaturesAndPermissions: _fetch,
  ...attributes
}: P & Partial<AccessFields>) {
  return attributes as unknown as P;
}

export const AccessLink = createAccessComponent((props: ComponentProps<typeof Link>) => (
  <Link {...plain(props)} />
));
export const AccessInlineButton = createAccessComponent((props: ComponentProps<'button'>) => (
  <button type="button" {...plain(props)} />
));
export const AccessInlineAnchor = createAccessComponent((props: ComponentProps<'a'>) => (
  <a {...plain(props)} />
));
export const AccessInlineSpan = createAccessComponent((props: ComponentProps<'span'>) => (
  <span {...plain(props)} />
));
/** One tab header. */
export const AccessTabItem = createAccessComponent((props: ComponentProps<'li'>) => <li {...plain(props)} />);
/** One tab body. */
export const AccessTabPanel = createAccessComponent((props: ComponentProps<'div'>) => (
  <div {...plain(props)} />
));
