/*
 * Plays a Bluetooth badge and its encoding for a browser, with outcomes taken from the simulated
 * phone's settings. Scan, connection, beep and encoding resolve their calls early and bring
 * results later as events, while refused steps reject the call itself. These four share one timer,
 * so starting one ends another that still runs. Changes made on the phone, such as Bluetooth going
 * off or the badge getting lost, reach the app through the same events.
 */
import { browserPlugin } from '../phone/browser-plugin';
import { type PhoneBadges, phone } from '../phone/phone';
import {
  type BadgeActionState,
  type BadgeEvents,
  BluetoothCentralState,
  type BluetoothPermissions,
  type EncodageBluetooth,
} from './encodage-bluetooth';

const PLUGIN = 'EncodageBluetooth';
const ANSWER_MS = 500;
/** The number of frames in the encoding's last step, which writes the subscription. */
const FRAMES = 8;
/** With this code the encoding service refuses the call of `encodeBadge`; all others come from the badge, as events. */
const SERVICE_CLOSED = '203';

/** The timer of the scan, connection, beep or encoding that runs. Whatever begins next ends it. */
let running: ReturnType<typeof setInterval> | undefined;
/**
 * The id of the connected badge; while it is undefined, disconnecting sends no event.
 */
let connected: string | undefined;

const tell = <E extends keyof BadgeEvents>(event: E, data: BadgeEvents[E]): void => phone.emit(PLUGIN, event, data);

function stop(): void {
  clearInterval(running);
}

function repeat(step: () => void, interval: number): void {
  stop();
  running = setInterval(step, interval);
}

/**
 * Answers once, after 500 ms. If another action takes over the shared timer before then, the
 * answer never comes.
 */
function later(answer: () => void): void {
  repeat(() => {
    // Stopped before the answer, so that a timer begun in response to it would not be cleared.
    stop();
    answer();
  }, ANSWER_MS);
}

/**
 * Throws when the phone's settings hold an error code for this step and puts the code on the
 * error, so an async caller rejects with it. Without a code it does nothing.
 */
function refuse(step: keyof PhoneBadges['errors']): void {
  const code = phone.badges.errors[step];
  if (code) {
    throw Object.assign(new Error(`${step} is refused`), { code });
  }
}

/** On Android the state says nothing about permissions, as the app asks for them itself. */
function tellState(): void {
  const isAllowed = phone.platform === 'android' || phone.ask('bluetooth') === 'granted';
  const { poweredOn, poweredOff, unauthorizedBT } = BluetoothCentralState;
  const state = phone.switches.bluetooth ? poweredOn : poweredOff;
  tell('encodageCentralUpdateState', { state: isAllowed ? state : unauthorizedBT });
}

/**
 * The defaults describe a beep: one action, finished in one frame. Fields passed in replace them.
 */
const actionState = (state: Partial<BadgeActionState>): BadgeEvents['encodageActionUpdateState'] => ({
  args: {
    actionState: { type: 'bip', nbAction: 1, numAction: 1, nbTrames: 1, numTrame: 1, isFinished: true, ...state },
  },
});

/**
 * Tells of frames 1 to 8 of the third and last action, one per tick; only the eighth is marked
 * finished. A frameInterval of 0.5 gives a tick every 500 ms, so the end comes after 4 seconds.
 */
function encode(): void {
  let numTrame = 0;
  const sendFrame = (): void => {
    numTrame++;
    const isFinished = numTrame === FRAMES;
    if (isFinished) {
      stop();
    }
    const frame = { type: 'Encoder badge', nbAction: 3, numAction: 3, nbTrames: FRAMES, numTrame, isFinished };
    tell('encodageActionUpdateState', actionState(frame));
  };
  repeat(sendFrame, phone.badges.frameInterval * 1000);
}

function disconnect(): void {
  stop();
  if (connected) {
    const id = connected;
    // Cleared before the event goes out, so a listener that disconnects again finds no badge and
    // causes no second event.
    connected = undefined;
    tell('encodagePeripheralDidDisconnect', { peripheral: { id } });
  }
}

const permissions = (): BluetoothPermissions => ({
  bluetooth: phone.permissions.bluetooth,
  location: phone.permissions.location,
});

export const encodageBluetooth = browserPlugin<EncodageBluetooth>(PLUGIN, {
  initialize: async () => refuse('initialize'),
  // Put off by a timer, so the state is not told within the call itself.
  centralStateBluetooth: async () => void setTimeout(tellState),
  checkPermissions: async () => permissions(),
  requestPermissions: async () => {
    phone.ask('bluetooth');
    phone.ask('location');
    return permissions();
  },
  startScan: async ({ timerInterval }) => {
    refuse('startScan');
    // With 2 badges nearby, a tick tells of badge-1 and badge-2. The number is read anew at each
    // tick, and the first tick comes after one full interval.
    const find = (): void => {
      const peripherals = Array.from({ length: phone.badges.nearby }, (_, index) => ({ id: `badge-${index + 1}` }));
      tell('encodageCentralDidDiscover', { peripherals });
    };
    repeat(find, timerInterval);
  },
  stopScan: async () => stop(),
  connectToPeripheral: async ({ id }) =>
    later(() => {
      const code = phone.badges.errors.connectToPeripheral;
      if (code) {
        tell('encodagePeripheralDidFailToConnect', { error: { code } });
      } else {
        connected = id;
        tell('encodagePeripheralDidConnect', { id, name: 'TRP-4030' });
      }
    }),
  bipBadge: async () => later(() => tell('encodageActionUpdateState', actionState({}))),
  controleInformations: async () => refuse('controleInformations'),
  encodeBadge: async () => {
    const code = phone.badges.errors.encodeBadge;
    if (code === SERVICE_CLOSED) {
      refuse('encodeBadge');
    } else if (code) {
      later(() => tell('encodageActionError', { args: { error: { code } } }));
    } else {
      encode();
    }
  },
  disconnect: async () => disconnect(),
});

// Switching Bluetooth off drops the connected badge first, and then the new state is told.
phone.listen('Bluetooth', 'change', () => {
  if (!phone.switches.bluetooth) {
    disconnect();
  }
  tellState();
});
phone.listen('Bluetooth', 'loseBadge', disconnect);
