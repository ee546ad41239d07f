// What the other areas may use of the firm's people and clients.
export { makeClientFinder, visibleClients } from './clients';
export { giveRoles, permissionsOf } from './defaultRoles';
export { entriesFor } from './featureCatalogue';
export { makeUserFinder } from './users';
