/** What a charging location asks its visitors for. */
export enum SurveyType {
  ChargeSurvey = 'ChargeSurvey',
  PhotoShare = 'PhotoShare',
}
