import { queryClient } from '@/core/lookups/queryClient';

/** Names the reads of finished tasks with their fees. */
export const CHARGED_TASKS = 'tasksByMasterStatus';

/** A sheet behind the task would go on showing it without its new fee, and invite to charge it twice. */
export const refreshChargedTasks = () => void queryClient.invalidateQueries({ queryKey: [CHARGED_TASKS] });
