import type { AxiosRequestConfig } from 'axios';

/** Options for a request that may go out as the app is left. A phone lets it finish. */
export const lastRequest: AxiosRequestConfig = {};
