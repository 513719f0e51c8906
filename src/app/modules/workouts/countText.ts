/** "1 Week", "3 Weeks", "No Weeks". */
export function countText(count: number | undefined, unit: 'Week' | 'Session' | 'Item') {
  if (!count) return `No ${unit}s`;
  return count === 1 ? `1 ${unit}` : `${count} ${unit}s`;
}
