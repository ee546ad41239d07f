/*
 * Lists the catalogue of features with the firm's own switches and turns single ones on or off.
 * The switch is stored and roles are handed out within one guarded change, so a firm that would
 * lose its last administrator by it gets a refusal instead.
 */
import { sees, admins, may } from '../access/access';
import type { Call } from '../http/call';
import { done, refuse } from '../http/reply';
import { get, post, type Route } from '../http/router';
import { flag, text } from '../http/values';
import { giveRoles } from './defaultRoles';
import { FLAGS } from './flagCatalogue';
import { keepAdministrator } from './keepAdministrator';

/**
 * Ids are places in FLAGS counted from 1, so reordering the catalogue changes them; config is
 * there only while the feature is on.
 */
const listed = (call: Call) =>
  FLAGS.map(([code, flagGroup, name, description], i) => ({
    id: i + 1,
    code,
    name,
    description,
    flagGroup,
    ...(call.isOn(code) && { config: { id: i + 1, isOn: true } }),
  }));

function switchFlag(call: Call) {
  const { tables, companyId } = call;
  const code = text(call.body.flagCode);
  if (!FLAGS.some(([known]) => known === code)) refuse('There is no such feature.');
  // Taking the code out first keeps it from standing there twice: with A and B on, switching A on
  // again gives B, A.
  const others = call.company.featureFlags.filter((on) => on !== code);
  const featureFlags = flag(call.body.isOn) ? [...others, code] : others;
  keepAdministrator(call, () => {
    tables.companies.update(companyId, { featureFlags });
    giveRoles(tables, call.company);
  });
  // Windows know this from the sign-in: by rank they would offer for weeks what the role refuses.
  if (code === 'RoleBasedAccessControl')
    tables.users.of(companyId).forEach(({ id }) => call.services.sessions.endAllOf(id, call.token));
  return done();
}

export const featureFlagRoutes: Route[] = [
  get('FeatureFlags', sees('Features', admins), listed),
  post('FeatureFlags/config', may('Features', 'Edit', admins), switchFlag),
];
