/*
 * Tests what a save does about loads that have failed or are still under way, on a small sale
 * screen with scripted answers. The rate loads first, its arrival starts the tax, and both are
 * drawn into the text that a save sends. That text thus shows which answers the save had, while
 * one list of names, shared by all requests, shows their order. Each test taps a save button and
 * compares what was sent.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { Pressable } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import { InScreen } from '@/../suite/steps';
import { NoInternetAlert } from '@/component/feedback/NoInternetAlert';
import { useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { getFallbackErrorMessageByCode, NETWORK_NOT_AVAILABLE } from '@/core/errors/BaseException';
import { answered, failed, type Result } from '@/core/network/result';
import { AlertHost, closeAlerts } from '@/platform/alert.web';
import { type LoadOptions, Presenter, type SendOptions } from './Presenter';
import { useLatest } from './useLatest';
import { usePresenter } from './usePresenter';

type Request = () => Promise<Result<number>>;

class RatePresenter extends Presenter<{ showRate(rate: number): void }> {
  open(request: Request, options: LoadOptions) {
    this.load(request, this.view.showRate, { loader: 'never', onError: 'silent', ...options });
  }
}

class SalePresenter extends Presenter<{ showTax(tax: number): void }> {
  loadTax(request: Request) {
    this.load(request, this.view.showTax, { loader: 'never', needed: true });
  }
  save(request: Request, options?: SendOptions) {
    return this.send(request, undefined, options);
  }
}

/** A sale whose rate loads by a presenter of its own, and whose tax is asked for once the rate has come. Each request fails with its next status. */
function open(options: LoadOptions, failing: Partial<Record<'rate' | 'tax' | 'save', (number | Promise<number>)[]>> = {}) {
  const asked: string[] = [];
  const ask = (name: keyof typeof failing, answer: number) => async () => {
    asked.push(name);
    // Each call uses up one entry. A promise in the list holds the request back until the test
    // resolves it; 0 means success, and so does a list that has run out.
    const status = await failing[name]?.shift();
    if (!status) return answered(answer);
    const error = getFallbackErrorMessageByCode(status);
    if (status < 600) error.status = status;
    return failed(error);
  };
  const sent = vi.fn<(body: string) => void>();
  const send = (body: string) => {
    sent(body);
    return ask('save', 0)();
  };

  function Rate({ showRate }: { showRate(rate: number): void }) {
    usePresenter(RatePresenter, { showRate }, (opened) => opened.open(ask('rate', 80), options));
    return null;
  }
  function Screen() {
    const [rate, setRate] = useState(1);
    const [tax, showTax] = useState(0);
    const [presenter, work] = usePresenter(SalePresenter, { showTax });
    // Reads '1 + 0 %' at first and '80 + 18 %' once both answers are drawn, so a save that goes
    // too early gives itself away.
    const body = `${rate} + ${tax} %`;
    // The presenter's button calls this inside its request. Its handler belongs to the render at
    // the tap, whose `body` may still be '1 + 0 %' when the save goes out after the answers.
    const latest = useLatest(body);
    const form = useForm({ start: {}, send: () => presenter.save(() => send(body)) });
    const showRate = (arrived: number) => {
      setRate(arrived);
      presenter.loadTax(ask('tax', 18));
    };
    return (
      <ScreenFrame work={work}>
        <Rate showRate={showRate} />
        <Pressable testID="form" onPress={form.submit} />
        <Pressable testID="presenter" onPress={() => presenter.save(() => send(latest()), { confirms: true })} />
      </ScreenFrame>
    );
  }
  const { unmount } = render(<Screen />, { wrapper: InScreen });
  render(<AlertHost />);
  render(<NoInternetAlert />);
  return { asked, sent, unmount };
}

/** Counts turns, not time, so that a busy machine doesn't matter. */
const settled = () =>
  act(async () => {
    // One turn would not do: `confirm` spends at least a task on each round of its loop, and the
    // tax that follows the rate takes a further round.
    for (let turn = 0; turn < 20; turn++) await new Promise((done) => setTimeout(done));
  });
const tap = async (id: string) => {
  fireEvent.click(screen.getByTestId(id));
  await settled();
};
const covered = () => screen.queryAllByTestId('loaderView').length > 0;

afterEach(() => act(closeAlerts));

test.each(['form', 'presenter'])('the save of a %s asks again for what it needs, tells one failure, and sends what follows from the answers', async (by) => {
  const offline = NETWORK_NOT_AVAILABLE;
  // The opening and the first tap use up both offline failures of the rate. 'Try Again' then
  // brings 80, but the tax that follows gets the 500, so the save is held back once more.
  const { asked, sent } = open({ needed: true }, { rate: [offline, offline], tax: [500], save: [offline] });
  await settled();
  await tap(by);
  fireEvent.click(await screen.findByText('Try Again'));
  await settled();
  // The rate has come, but not the tax that follows from it.
  expect(screen.getAllByRole('alertdialog')).toHaveLength(1);
  expect([sent.mock.calls, covered()]).toEqual([[], false]);
  act(closeAlerts);

  await tap(by);
  fireEvent.click(await screen.findByText('Try Again'));
  await settled();
  expect(sent.mock.calls).toEqual([['80 + 18 %'], ['80 + 18 %']]);
  expect(asked).toEqual(['rate', 'rate', 'rate', 'tax', 'tax', 'save', 'save']);
});

// The numbers are the rate's failures in turn: the first at the opening, the second if the save
// asks again. After two 500s an awaited rate lets the save go, after two offline failures it does
// not. The refused case lists a single 403: a second request would succeed and send '80 + 18 %',
// so '1 + 0 %' shows that none was made.
test.each<[string, LoadOptions, number[], string[]]>([
  ['needs nothing', {}, [500, 500], ['1 + 0 %']],
  ['has waited in vain', { awaited: true }, [500, 500], ['1 + 0 %']],
  ['awaited what came at the second try', { awaited: true }, [500], ['80 + 18 %']],
  ['awaited something while there was no connection', { awaited: true }, [NETWORK_NOT_AVAILABLE, NETWORK_NOT_AVAILABLE], []],
  ['is refused what it needs', { needed: true }, [403], ['1 + 0 %']],
  ['is told to come again', { needed: true }, [429, 429], []],
  ['is refused what it must have', { needed: true, refusable: false }, [403, 403], []],
  ['needs it no more', { needed: () => false }, [500, 500], ['1 + 0 %']],
])('a form that %s', async (_, options, rate, bodies) => {
  const { sent } = open(options, { rate });
  await settled();
  await tap('form');
  expect(sent.mock.calls.flat()).toEqual(bodies);
});

test('a save waits for what is under way, and is not sent from a screen that has closed meanwhile', async () => {
  let arrive = (_: number) => {};
  const late = () => [new Promise<number>((end) => (arrive = end))];
  const first = open({ awaited: true }, { rate: late() });
  await tap('form');
  expect([first.sent.mock.calls.length, covered()]).toEqual([0, true]);
  arrive(0);
  await settled();
  expect([first.sent.mock.calls, covered()]).toEqual([[['80 + 18 %']], false]);
  first.unmount();

  const second = open({ awaited: true }, { rate: late() });
  await tap('form');
  // A presenter that leaves `ScreenLoads` takes its loads along and wakes the waiting `confirm`,
  // which then finds nothing lacking. The save must not go out even so.
  second.unmount();
  arrive(0);
  await settled();
  expect(second.sent).not.toHaveBeenCalled();
});

test('with all answers there, a form is sent at once', async () => {
  const { asked, sent } = open({ needed: true });
  await settled();
  fireEvent.click(screen.getByTestId('form'));
  // Nothing is awaited after the click, so the way from the tap to the request has to be
  // synchronous when nothing is lacking.
  expect(sent).toHaveBeenCalledOnce();
  expect(asked).toEqual(['rate', 'tax', 'save']);
  await settled();
});
