import type { AxiosRequestConfig } from 'axios';

/** How to send what may set out as the app is left: a phone leaves it the time. */
export const lastRequest: AxiosRequestConfig = {};
