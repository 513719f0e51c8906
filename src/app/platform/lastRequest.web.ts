import type { AxiosRequestConfig } from 'axios';

/** Options for a request that may go out as the page is left. A browser would otherwise end it with the page. */
export const lastRequest: AxiosRequestConfig = { adapter: 'fetch', fetchOptions: { keepalive: true } };
