import { Button } from './Button';

type Props = { label: string; onPress: () => void; isLoading?: boolean };

/** As Google wants its button: its logo in its own colours, on a plain ground. */
export const GoogleButton = (props: Props) => (
  <Button {...props} logo={require('../../../../assets/googleLogo.png')} look="outlined" />
);
