import { operationActions } from '@/store/operationActions';

export const supportActions = { submitSupport: operationActions('SUBMIT_SUPPORT') };
