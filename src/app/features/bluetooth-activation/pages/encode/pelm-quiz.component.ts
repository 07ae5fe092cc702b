/*
 * Leads through a short quiz as a small state machine. nextQuestion moves from the start or from
 * an answer to the next question and finally to the end screen, checkAnswer shows right or wrong
 * for the current step, and retry begins again. Changes of state go through show, which also sends
 * the tracking event if there is one.
 */
import { Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { TrackingService } from '@core/tracking/tracking.service';

const QUESTIONS = 5;

type QuizState = 'initial' | 'question' | 'right' | 'wrong' | 'final';

/** Questions about the badge, to pass the time: the right answer is always yes. */
@Component({
  selector: 'app-pelm-quiz',
  imports: [IonIcon, TranslatePipe],
  templateUrl: './pelm-quiz.component.html',
  styleUrl: './pelm-quiz.component.scss',
  host: { 'aria-live': 'polite' },
})
export class PelmQuizComponent {
  private readonly trackingService = inject(TrackingService);

  protected readonly maxStep = QUESTIONS;
  protected readonly state = signal<QuizState>('initial');
  protected readonly step = signal(0);

  protected checkAnswer(answer: boolean): void {
    this.show(answer ? 'right' : 'wrong', `quiz-reponse-${this.step()}-${answer ? 'good' : 'bad'}`);
  }

  protected nextQuestion(): void {
    // Steps 0 to 4 lead to questions 1 to 5; at step 5 the final screen follows.
    if (this.step() < QUESTIONS) {
      this.step.update((step) => step + 1);
      this.show('question', 'question-suivante');
    } else {
      this.show('final', 'ecran-final');
    }
  }

  protected retry(): void {
    // Starts at 1, because 0 stands for the time before the first question.
    this.step.set(1);
    this.show('question');
  }

  private show(state: QuizState, action?: string): void {
    this.state.set(state);
    if (action) {
      this.trackingService.sendCTAEvent('bluetooth-activation/encode', `/bluetooth/${action}`);
    }
  }
}
