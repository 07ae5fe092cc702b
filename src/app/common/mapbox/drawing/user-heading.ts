/** Turns the user's dot to where the phone points. Answers how to stop. */
export function showUserHeading(container: HTMLElement): () => void {
  const turn = ({ alpha }: DeviceOrientationEvent): void => {
    container.classList.toggle('with-heading', alpha !== null);
    container.style.setProperty('--user-heading', `${360 - (alpha ?? 0)}deg`);
  };
  addEventListener('deviceorientationabsolute', turn);
  return () => removeEventListener('deviceorientationabsolute', turn);
}
