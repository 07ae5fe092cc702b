import { DateFromStringPipe } from './date-from-string.pipe';
import { FormatArrivalTimePipe } from './format-arrival-time.pipe';
import { FormatDateLiteralDurationPipe } from './format-date-literal-duration.pipe';
import { FormatDateTimePipe } from './format-date-time.pipe';
import { FormatDistancePipe } from './format-distance.pipe';
import { FormatDurationPipe } from './format-duration.pipe';
import { FormatElapsedPipe } from './format-elapsed.pipe';
import { FormatIbanPipe } from './format-iban.pipe';
import { HighlightNthLastLettersPipe } from './highlight-nth-last-letters.pipe';
import { MediaDurationPipe } from './media-duration.pipe';
import { TitleCasePipe } from './title-case.pipe';

/** All text-formatting pipes that any screen may need, for the `imports` of a screen. */
export const PipesModule = [
  DateFromStringPipe,
  FormatArrivalTimePipe,
  FormatDateLiteralDurationPipe,
  FormatDateTimePipe,
  FormatDistancePipe,
  FormatDurationPipe,
  FormatElapsedPipe,
  FormatIbanPipe,
  HighlightNthLastLettersPipe,
  MediaDurationPipe,
  TitleCasePipe,
] as const;
