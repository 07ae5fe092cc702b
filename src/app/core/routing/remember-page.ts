import type { Router } from '@angular/router';

/** For work at whose end the user is led on. The answer tells whether he is still there: a link may lead him elsewhere. */
export function rememberPage(router: Router): () => boolean {
  const { url } = router;
  return () => router.url === url;
}
