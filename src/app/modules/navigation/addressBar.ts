import type { LinkingOptions, ParamListBase } from '@react-navigation/native';

/** A phone has none. */
export const addressBar: LinkingOptions<ParamListBase> | undefined = undefined;
