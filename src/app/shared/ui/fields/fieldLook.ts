import { radius } from '@/shared/theme/scale';
import type { Theme } from '@/shared/theme/Theme';

/** The look of inputs and of fields that open a choice: all are equally high. */
export const fieldLook = (colors: Theme['colors']) => ({
  backgroundColor: colors.page,
  borderColor: colors.border,
  borderRadius: radius.field,
  borderWidth: 1,
  minHeight: 56,
});
