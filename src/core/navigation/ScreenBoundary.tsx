import { NavigationContext } from '@react-navigation/native';
import { Component, type ComponentType, createContext, type ReactNode, useContext, useEffect, useState } from 'react';
import { on } from '@/core/events';
import { ScreenLoads, ScreenLoadsContext } from '@/core/screen/ScreenLoads';
import { recordError } from '@/core/start/uncaughtErrors';

export interface BrokenScreenProps {
  /** Draws the screen anew. */
  onTryAgain(): void;
}

/** What stands in place of a screen that could not be drawn. `App` hands it in. */
export const BrokenScreenView = createContext<ComponentType<BrokenScreenProps> | undefined>(undefined);

/** A screen, or a page of one, that throws while it is drawn takes nothing else with it. */
export function ScreenBoundary({ children }: { children: ReactNode }) {
  const Broken = useContext(BrokenScreenView);
  const [loads] = useState(() => new ScreenLoads());
  const navigation = useContext(NavigationContext);
  useEffect(() => {
    const catchUp = () => loads.catchUp();
    const stop = navigation?.addListener('focus', catchUp);
    const doubt = on('Doubt', () => (navigation?.isFocused() ?? true) && catchUp());
    return () => {
      stop?.();
      doubt.remove();
    };
  }, [navigation, loads]);
  return <ScreenLoadsContext value={loads}>{Broken ? <Boundary Broken={Broken}>{children}</Boundary> : children}</ScreenLoadsContext>;
}

class Boundary extends Component<{ Broken: ComponentType<BrokenScreenProps>; children: ReactNode }, { broken: boolean }> {
  state = { broken: false };

  static getDerivedStateFromError() {
    return { broken: true };
  }

  componentDidCatch(error: unknown) {
    recordError(error);
  }

  render() {
    const { Broken, children } = this.props;
    return this.state.broken ? <Broken onTryAgain={() => this.setState({ broken: false })} /> : children;
  }
}
