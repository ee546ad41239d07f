// What the other areas may use of the firm's people and clients.
export { makeClientFinder, visibleClients } from './clients';
export { makeUserFinder } from './users';
