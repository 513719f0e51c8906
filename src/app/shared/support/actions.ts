import { createAction } from '@reduxjs/toolkit';

import { operationActions } from '@/store/operationActions';

type SupportModal = { isSupportModalOpen: boolean; lockedTitle?: string | null; supportPage?: string | null };

const setSupportModalOpen = createAction<SupportModal>('SET_SUPPORT_MODAL_OPEN');

/** Opens the sheet for a page of the app, with a fixed subject or one to type. */
export const openSupportModal = (supportPage: string | null = null, lockedTitle: string | null = null) =>
  setSupportModalOpen({ isSupportModalOpen: true, lockedTitle, supportPage });
export const closeSupportModal = () => setSupportModalOpen({ isSupportModalOpen: false });

export const supportActions = { setSupportModalOpen, submitSupport: operationActions('SUBMIT_SUPPORT') };
