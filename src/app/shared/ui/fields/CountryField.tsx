import type { StyleProp, ViewStyle } from 'react-native';

import { countryDialCodes } from './countryDialCodes';
import { SelectField } from './SelectField';

const options = countryDialCodes.map(({ label, dialCode, value }) => ({
  value,
  label: `${label} ${dialCode}`,
  shortLabel: dialCode,
}));

type Props = { value: string; onChange: (countryCode: string) => void; style?: StyleProp<ViewStyle> };

/** The country of a phone number, by its two-letter code; "Country" stands for none. */
export const CountryField = (field: Props) => (
  <SelectField {...field} label="Country" options={options} placeholder={{ value: 'Country', label: 'Country' }} />
);
