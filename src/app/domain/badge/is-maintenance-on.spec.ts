import { isMaintenanceOn } from './is-maintenance-on';

describe('isMaintenanceOn', () => {
  const now = new Date('2027-03-01T10:00:00Z');
  const [before, after] = ['2027-03-01T09:59:00Z', '2027-03-01T12:01:00+02:00'];
  beforeEach(() => vi.useFakeTimers({ now }));
  afterEach(() => vi.useRealTimers());

  it.each([
    [undefined, undefined, true],
    [before, undefined, true],
    [before, after, true],
    [undefined, after, true],
    [before, before, false],
    [after, undefined, false],
    [now.toISOString(), after, false],
    [before, now.toISOString(), false],
    ['', after, false],
    [before, 'soon', false],
  ])('from %s to %s is %s', (startDate, endDate, expected) => {
    expect(isMaintenanceOn({ maintenanceEnabled: true, startDate, endDate })).toBe(expected);
    expect(isMaintenanceOn({ maintenanceEnabled: false, startDate, endDate })).toBe(false);
  });
});
