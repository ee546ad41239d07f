/** Whom a review may be given: in a firm with roles everybody but its regular users, as it names its leaders itself. */
export const mayReview = ({ role }: { role?: string } = {}): boolean => role !== 'User';
