import { radius } from '@/shared/theme/scale';
import type { Theme } from '@/shared/theme/Theme';

/** What something is typed or chosen in. All stand beside one another, equally high. */
export const fieldLook = (colors: Theme['colors']) => ({
  backgroundColor: colors.page,
  borderColor: colors.border,
  borderRadius: radius.field,
  borderWidth: 1,
  minHeight: 56,
});
