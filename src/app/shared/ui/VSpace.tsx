/*
 * Keeps `h` units of empty height between neighbours in a column.
 */
import { View } from 'react-native';

export const VSpace = ({ h }: { h: number }) => <View style={{ height: h }} />;
