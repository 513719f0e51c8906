import type { ReactTestRendererJSON } from 'react-test-renderer';

// What a phone's screen reader makes of the screens that tests draw. An iPhone takes a view that is
// `accessible` for one thing, and reaches nothing in it.

type Node = ReactTestRendererJSON | string;

const isHidden = ({ props }: ReactTestRendererJSON) => props['aria-hidden'] || props.accessibilityElementsHidden;
const ownName = ({ props }: ReactTestRendererJSON): string | undefined =>
  props['aria-label'] ?? props.accessibilityLabel ?? props.placeholder;
const isInput = ({ type }: ReactTestRendererJSON) => /TextInput|Switch$/.test(type);
const isOneThing = (node: ReactTestRendererJSON) =>
  isInput(node) || (node.props.accessible === true && node.type !== 'Text');
const isControl = (node: ReactTestRendererJSON) =>
  isInput(node) || Boolean(node.props.onClick ?? node.props.onPress ?? node.props.accessibilityActions?.length);

/** All that would be read; icons are none. */
function textOf(node: Node): string {
  if (typeof node === 'string') return node.replace(/\p{Private_Use}/gu, '');
  if (isHidden(node)) return '';
  return ownName(node) || (node.children ?? []).map(textOf).join(' ').trim();
}

function* faultsOf(node: Node, around?: ReactTestRendererJSON): Generator<string> {
  if (typeof node === 'string') return;
  const text = textOf(node);
  if (isHidden(node)) {
    if (isOneThing(node)) yield `"${ownName(node) ?? node.type}" is hidden, and an iPhone reads it all the same`;
    return;
  }
  if (around && isControl(node)) yield `"${text}" can't be reached in "${textOf(around)}"`;
  if (isOneThing(node) && !text) yield `A ${node.props.role ?? node.type} has no name`;
  const isSilent = !around && !isOneThing(node) && node.type !== 'Text' && !node.type.includes('ActivityIndicator');
  if (isSilent && ownName(node) && !(node.children ?? []).some(textOf))
    yield `"${text}" is not read: not \`accessible\``;
  for (const child of node.children ?? []) yield* faultsOf(child, around ?? (isOneThing(node) ? node : undefined));
}

/** Fails where the screen holds what a phone's screen reader leaves out, or has no words for. */
export function expectReadable() {
  // Loaded here: its own `afterEach`, which takes the screen away, has to come after the one below.
  const { screen } = require('@testing-library/react-native') as typeof import('@testing-library/react-native');
  const trees = screen.isDetached ? [] : [screen.toJSON()].flat();
  const faults = new Set(trees.flatMap((tree) => (tree ? [...faultsOf(tree)] : [])));
  if (faults.size) throw new Error(`For a phone's screen reader:\n${[...faults].join('\n')}`);
}

afterEach(expectReadable);
