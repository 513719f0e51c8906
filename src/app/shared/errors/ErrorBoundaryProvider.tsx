import { Component, type ErrorInfo, type ReactNode } from 'react';

import { reportError } from '@/platform/crashReporting';

import { ErrorFallback } from './ErrorFallback';

const logErrorToService = (error: Error, info: ErrorInfo) => reportError(error, { ...info });

/** Shows the error screen in place of what can't be drawn. */
export class ErrorBoundaryProvider extends Component<{ children: ReactNode }, { hasFailed: boolean }> {
  state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  componentDidCatch = logErrorToService;

  reset = () => {
    console.log('reset');
    this.setState({ hasFailed: false });
  };

  render() {
    return this.state.hasFailed ? <ErrorFallback onReset={this.reset} /> : this.props.children;
  }
}
