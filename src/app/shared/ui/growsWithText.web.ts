import type { TextInputProps } from 'react-native';

export const growsWithText = { props: { rows: 1 }, style: { fieldSizing: 'content' } as TextInputProps['style'] };
