import type { AxiosRequestConfig } from 'axios';

/** How to send what may set out as the page is left: a browser ends every other request with it. */
export const lastRequest: AxiosRequestConfig = { adapter: 'fetch', fetchOptions: { keepalive: true } };
