/*
 * Works the dropdown as a user would, by key events and clicks, and reads the result from the
 * focus and the rendered options. The first test covers the keyboard, from opening to choosing.
 * The second covers the search field.
 */
import { TestBed } from '@angular/core/testing';

import { SelectComponent } from './select.component';

it('opens, moves and chooses by keyboard as a native one does', async () => {
  const fixture = TestBed.createComponent(SelectComponent);
  const chosen: string[] = [];
  fixture.componentInstance.selectedItem.subscribe((value) => chosen.push(value));
  const selectOptions = ['1 passager', '2 passagers', '3 passagers'].map((title, index) => ({
    title,
    value: `${index + 1}`,
    icon: '',
    selected: index === 1,
  }));
  fixture.componentRef.setInput('selectConfig', { label: 'Passagers', selectOptions });
  await fixture.whenStable();
  const focused = () => document.activeElement as HTMLElement;
  // The CDK's key manager knows arrows and Home by keyCode, while Angular's escape binding goes by
  // key, so each event carries both.
  const press = async (key: string, keyCode: number) => {
    focused().dispatchEvent(new KeyboardEvent('keydown', { key, keyCode, bubbles: true, cancelable: true }));
    await fixture.whenStable();
    return focused().textContent.trim();
  };
  const opener: HTMLElement = fixture.nativeElement.querySelector('button');
  opener.focus();

  // The first arrow only opens the list, with the focus on the selected option. The next one
  // moves.
  expect(await press('ArrowDown', 40)).toBe('2 passagers');
  expect(await press('ArrowDown', 40)).toBe('3 passagers');
  expect(await press('Home', 36)).toBe('1 passager');
  // Stands for a modal that listens further out. Escape must not reach it while the list is open.
  const closeModal = vi.fn();
  addEventListener('keydown', closeModal);
  await press('Escape', 27);
  expect(closeModal).not.toHaveBeenCalled();
  expect(focused()).toBe(opener);
  expect(opener.ariaExpanded).toBe('false');

  await press('ArrowUp', 38);
  await press('3', 51);
  // Type-ahead waits for a short pause in typing before it moves, so the result has to be polled
  // for.
  await vi.waitFor(() => expect(focused().textContent.trim()).toBe('3 passagers'));
  focused().click();
  await fixture.whenStable();
  expect(chosen).toEqual(['3']);
  expect(focused()).toBe(opener);
  expect(opener.textContent).toContain('3 passagers');
});

it('finds an option by a part of its name, in whatever case, and forgets the search when it closes', async () => {
  const fixture = TestBed.createComponent(SelectComponent);
  const element: HTMLElement = fixture.nativeElement;
  // No option is marked as selected here, so the list opens without a choice.
  const selectOptions = ['Renault Zoé', 'Peugeot e-208'].map((title) => ({ title, value: title, icon: '' }));
  fixture.componentRef.setInput('selectConfig', { label: 'Véhicule', search: 'Rechercher', selectOptions });
  const options = () => [...element.querySelectorAll('[role=option]')].map(({ textContent }) => textContent.trim());
  const toggle = async (): Promise<void> => {
    element.querySelector('button')!.click();
    await fixture.whenStable();
  };
  await fixture.whenStable();

  await toggle();
  const field = element.querySelector('input')!;
  field.focus();
  field.value = 'PEU';
  field.dispatchEvent(new Event('input'));
  await fixture.whenStable();
  // The list has shrunk, yet the focus is still in the field, so the user can type on.
  expect([options(), document.activeElement]).toEqual([['Peugeot e-208'], field]);
  // Without a keyCode, and without bubbling, this key is for the field itself to handle, by moving
  // the focus into the list.
  field.dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowDown' }));
  expect(document.activeElement!.textContent.trim()).toBe('Peugeot e-208');

  await toggle();
  // The second toggle opens the list again, now with both options, as the search was emptied.
  await toggle();
  expect(options()).toHaveLength(2);
});
