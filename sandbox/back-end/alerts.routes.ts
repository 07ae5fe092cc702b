/*
 * Answers the requests about traffic alerts in the sandbox. An alert has no store of its own: it
 * lives in the `trafficAlert` field of its travel, so each endpoint first finds the travel, by its
 * number or by that of the alert. Bodies pass through `alertIn` before anything is changed, and
 * `refuse` ends a request with a status and a reason.
 */
import type { AlertingEligibility } from '@domain/traffic/alerting-eligibility';
import type { TrafficAlertData } from '@domain/traffic/traffic';
import type { Sent } from '../sent.ts';
import { refuse } from '../server.ts';
import { eligibilityOf, findTravelOfAlert, type Travel } from '../world/travels/travels.ts';
import type { Endpoints } from './endpoints.ts';
import { recordIn } from './records.ts';
import { travelOf } from './travel.routes.ts';

const days = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday'] as const;

/** A travel has one alert with one rule. Their numbers are the travel's number plus these offsets. */
const offsets = { alert: 20_000, rule: 50_000 };

export default {
  'v2 GET /trafficalert/travel/:id': ({ params }): TrafficAlertData | undefined => travelOf(params).trafficAlert,

  'v2 GET /trafficalert/travel/:id/eligibility/details': ({ params }): Sent<AlertingEligibility> =>
    eligibilityOf(travelOf(params)),

  'v2 POST /trafficalert': ({ body }): TrafficAlertData => {
    // `alertId` is taken out so that a body which already carries one can be refused. For travel
    // 1001 the new alert gets 21001 and its rule 51001.
    const { alertId, ...alert } = alertIn(body);
    const travel = travelOf({ id: alert.travelId });
    if (travel.trafficAlert || alertId !== undefined) refuse(409, `travel ${travel.id} has an alert already`);
    if (eligibilityOf(travel) !== 'Eligible') refuse(403, `travel ${travel.id} may have no alert`);
    return (travel.trafficAlert = { ...alert, alertId: travel.id + offsets.alert, ruleId: travel.id + offsets.rule });
  },

  'v2 PUT /trafficalert': ({ body }): TrafficAlertData => {
    const alert = alertIn(body);
    const travel = travelWithAlert(alert.alertId);
    // The alert, its travel and its rule must all agree, or an update could attach the alert to
    // another travel.
    if (travel.id !== alert.travelId || travel.trafficAlert?.ruleId !== alert.ruleId) {
      refuse(400, `alert ${alert.alertId} is not that of travel ${alert.travelId} with rule ${alert.ruleId}`);
    }
    // The new alert replaces the old one as a whole, so a field left out of the body is lost.
    return (travel.trafficAlert = alert);
  },

  'v2 DELETE /trafficalert/:id': ({ params }): void => {
    travelWithAlert(params['id']).trafficAlert = undefined;
  },

  'v2 PUT /trafficalert/:id/enable': ({ params }): void => switchAlert(params['id'], true),

  'v2 PUT /trafficalert/:id/disable': ({ params }): void => switchAlert(params['id'], false),
} satisfies Endpoints;

const travelWithAlert = (alertId: unknown): Travel =>
  findTravelOfAlert(Number(alertId)) ?? refuse(404, `there is no alert ${alertId}`);

function switchAlert(alertId: unknown, isEnabled: boolean): void {
  const travel = travelWithAlert(alertId);
  // The `!` holds because the travel was found through its alert. The other fields are copied, and
  // only the switch changes.
  travel.trafficAlert = { ...travel.trafficAlert!, isEnabled };
}

/** An alert is either for one date or for weekdays. Once it is saved, only its date tells whether it recurs. */
function alertIn(body: unknown): TrafficAlertData {
  const { isRecurring, ...alert } = recordIn<TrafficAlertData>(body, {
    travelId: 'number',
    isEnabled: 'boolean',
    isRecurring: 'boolean',
    startTimeAsSecondsFromMidnight: 'number',
    endTimeAsSecondsFromMidnight: 'number',
  });
  // A recurring alert needs exactly null, so a missing date is refused too. Otherwise the date
  // must look like 2027-03-05T11:00:00.000Z, which null does not.
  if (isRecurring ? alert.alertDate !== null : !/^\d{4}-\d\d-\d\dT[\d:.]+Z$/.test(alert.alertDate ?? '')) {
    refuse(400, `alertDate must be an instant, or null for weekdays, and is ${JSON.stringify(alert.alertDate)}`);
  }
  // Builds the field names from the days: 'monday' reads `mondayEnabled`. One that is true is
  // enough.
  if (isRecurring && !days.some((day) => alert[`${day}Enabled`])) refuse(400, 'an alert on weekdays needs one');
  for (const seconds of [alert.startTimeAsSecondsFromMidnight, alert.endTimeAsSecondsFromMidnight]) {
    // Allows 0 to 86,399, the last second of a day. The check for an integer comes first, and also
    // refuses a missing value.
    if (!Number.isInteger(seconds) || seconds! < 0 || seconds! >= 86_400) refuse(400, `${seconds} is no time of day`);
  }
  return alert;
}
