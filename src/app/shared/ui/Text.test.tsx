/*
 * Renders the text components and reads the styles that reach the platform, to pin down two rules:
 * which font face a weight turns into, and which source of a style wins.
 */
import { render, screen } from '@testing-library/react-native';

import { SheetTextInput } from './fields/SheetTextInput';
import { PageHeaderText } from './PageHeaderText';
import { Text } from './Text';

// The weight comes as nothing, a prop, a style, and a list of styles whose later entry wins: 800
// over '400'.
test('each weight is a face of its own, however it is asked for', () => {
  render(
    <>
      <Text>plain</Text>
      <Text fontWeight="600">600</Text>
      <Text style={{ fontWeight: 'bold' }}>bold</Text>
      <Text style={[{ fontWeight: '400' }, { fontWeight: 800 }]}>800</Text>
      <PageHeaderText>header</PageHeaderText>
    </>,
  );
  const face = (text: string) => {
    const { fontFamily, fontWeight } = screen.getByText(text).props.style;
    // The weight must end as 'normal', because the family already carries it.
    return [fontFamily, fontWeight];
  };

  expect(face('plain')).toEqual(['Nunito Sans', 'normal']);
  expect(face('600')).toEqual(['Nunito Sans SemiBold', 'normal']);
  expect(face('bold')).toEqual(['Nunito Sans Bold', 'normal']);
  expect(face('800')).toEqual(['Nunito Sans ExtraBold', 'normal']);
  expect(face('header')).toEqual(['Nunito Sans Bold', 'normal']);
});

// Size 14 from the style beats 13 from the prop, and a margin of 0 must not be lost as if it were
// missing.
test('style props lie over the defaults, and a style over both', () => {
  render(
    <>
      <Text color="red" fontSize={13} marginTop={0} style={{ fontSize: 14 }}>
        text
      </Text>
      <SheetTextInput customHeight={120} placeholder="Message" style={{ fontSize: 14 }} />
    </>,
  );

  expect(screen.getByText('text')).toHaveStyle({ color: 'red', fontSize: 14, marginTop: 0 });
  expect(screen.getByPlaceholderText('Message')).toHaveStyle({ fontSize: 14, height: 120, padding: 15 });
});
