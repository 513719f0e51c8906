import { TitleText } from '@/shared/ui/TitleText';

/** In place of maxes, where there are none. */
export const Notice = ({ text }: { text: string }) => (
  <TitleText fontWeight="600" style={{ paddingHorizontal: 32, paddingVertical: 48, textAlign: 'center' }}>
    {text}
  </TitleText>
);
