/*
 * Drives the check box through a real form control, with a label around both, in each direction:
 * the control's initial true reaches the native input, and a click on the label brings false back
 * to the control.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';

import { CheckboxComponent } from './checkbox.component';

@Component({
  imports: [CheckboxComponent, ReactiveFormsModule],
  template: `<label><app-checkbox [formControl]="control" />Alerte</label>`,
})
class HostComponent {
  readonly control = new FormControl(true);
}

it('follows its form and reports to it what its label switches', async () => {
  const fixture = TestBed.createComponent(HostComponent);
  const { control } = fixture.componentInstance;
  await fixture.whenStable();
  const input = fixture.nativeElement.querySelector('input');
  expect(input.checked).toBe(true);

  fixture.nativeElement.querySelector('label').click();
  expect(control.value).toBe(false);

  // A disabled input ignores the click on its label, so the value stays at the false set before.
  control.disable();
  await fixture.whenStable();
  fixture.nativeElement.querySelector('label').click();
  expect([control.value, input.disabled]).toEqual([false, true]);
});
