import { Component, type ErrorInfo, type ReactNode } from 'react';

import { reportError } from '@/platform/crashReporting';

import { ErrorFallback } from './ErrorFallback';

const logErrorToService = (error: Error, info: ErrorInfo) => reportError(error, { ...info });

type Props = {
  children: ReactNode;
  /** The user has pressed "Try Again". `isInVain`: the last try failed at once. */
  onTry: (isInVain: boolean) => void;
  renderFallback?: (reset: () => void) => ReactNode;
};

/** Shows the error screen, or what is given, in place of what can't be drawn. */
export class ErrorBoundaryProvider extends Component<Props, { hasFailed: boolean }> {
  state = { hasFailed: false };
  lastTry = 0;
  wasInVain = false;

  static getDerivedStateFromError = () => ({ hasFailed: true });

  componentDidCatch(error: Error, info: ErrorInfo) {
    logErrorToService(error, info);
    this.wasInVain = Date.now() - this.lastTry < 5000;
  }

  reset = () => {
    console.log('reset');
    this.props.onTry(this.wasInVain);
    this.lastTry = Date.now();
    this.setState({ hasFailed: false });
  };

  render() {
    const { children, renderFallback = (reset) => <ErrorFallback onReset={reset} /> } = this.props;
    return this.state.hasFailed ? renderFallback(this.reset) : children;
  }
}
