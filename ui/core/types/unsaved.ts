/** A record that the server has not numbered yet. */
export type Unsaved<T extends { id: unknown }> = Omit<T, 'id'> & { id?: T['id'] };
