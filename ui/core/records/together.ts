/** Fields that only make sense together, such as a country and its state: each of these lists comes from one side. */
export type Together<T> = readonly (readonly (keyof T)[])[];

export const COUNTRY_AND_STATE = ['countryId', 'stateId'] as const;

/** The fields with those that belong to them. */
export const withTheirOthers = <T>(fields: readonly (keyof T)[], together: Together<T>): Set<keyof T> =>
  new Set([...fields, ...together.filter((one) => one.some((field) => fields.includes(field))).flat()]);
