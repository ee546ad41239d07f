/** The firm's own details. Further fields of the server go back to it as they came. */
export interface Company {
  id: number;
  name?: string;
  /** The GSTIN or another registration number. */
  registrationNumber?: string;
  email?: string;
  phone?: string;
  description?: string;
  address?: string;
  countryId?: number;
  stateId?: number;
}
