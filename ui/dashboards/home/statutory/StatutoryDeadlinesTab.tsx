export const StatutoryDeadlinesTab = () => null;
