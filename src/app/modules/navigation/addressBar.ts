import type { LinkingOptions, ParamListBase } from '@react-navigation/native';

/** Phones have no address bar. */
export const addressBar: LinkingOptions<ParamListBase> | undefined = undefined;
