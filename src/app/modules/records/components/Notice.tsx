import { TitleText } from '@/shared/ui/TitleText';

/** Stands in for missing maxes. */
export const Notice = ({ text }: { text: string }) => (
  <TitleText fontWeight="600" style={{ paddingHorizontal: 32, paddingVertical: 48, textAlign: 'center' }}>
    {text}
  </TitleText>
);
