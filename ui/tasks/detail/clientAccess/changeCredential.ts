import { editClientCredentials, getClientCredentials } from '@/core/api/clientCredentialService';
import { changeListed } from '@/core/records/changeListed';

/** Changes a log-in of that client. */
export const changeCredential = (clientId: number) =>
  changeListed(() => getClientCredentials(clientId), editClientCredentials);
