export const WorkSummaryTab = () => null;
