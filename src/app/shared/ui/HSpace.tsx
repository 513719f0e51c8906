import { View } from 'react-native';

export const HSpace = ({ w }: { w: number }) => <View style={{ width: w }} />;
