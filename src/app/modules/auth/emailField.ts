/** The props of every field for an e-mail address. */
export const emailField = {
  autoCapitalize: 'none',
  autoComplete: 'email',
  inputMode: 'email',
  placeholder: 'Email',
} as const;

/** Accepts addresses in any script, and blanks around a pasted one: trim it to send it. */
export const emailRules = {
  validate: (address: string) => {
    if (!address.trim()) return 'Email Required';
    return /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(address.trim()) || 'Invalid Email Address';
  },
};
