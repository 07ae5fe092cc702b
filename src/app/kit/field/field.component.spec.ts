/*
 * Runs the field around a real form control and checks it through the DOM, as a browser or screen
 * reader would meet it. Each change of a signal is followed by a wait, because an effect writes
 * the attributes of the native input.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { provideTranslateService } from '@ngx-translate/core';

import { FieldComponent } from './field.component';

@Component({
  imports: [FieldComponent, ReactiveFormsModule],
  template: `<app-field label="Badge" [error]="error()"><input [formControl]="number" /></app-field>`,
})
class HostComponent {
  readonly number = new FormControl('3014');
  readonly error = signal('');
}

it('gives its native input a name, what is wrong with it, and a way to empty it', async () => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(HostComponent);
  const { error, number } = fixture.componentInstance;
  await fixture.whenStable();
  const input: HTMLInputElement = fixture.nativeElement.querySelector('input');
  // `labels` holds only the label elements tied to this input, so this checks the link as well as
  // the text.
  expect(input.labels![0].textContent).toBe('Badge');

  error.set('Trop court');
  await fixture.whenStable();
  expect(document.getElementById(input.getAttribute('aria-describedby')!)!.textContent).toBe('Trop court');
  expect(input.ariaInvalid).toBe('true');

  fixture.nativeElement.querySelector('button').click();
  // The control hears of the emptying through a dispatched input event and holds an empty string,
  // not the null of a reset.
  expect(number.value).toBe('');
  expect(document.activeElement).toBe(input);
});
