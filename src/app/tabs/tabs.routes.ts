import type { Routes } from '@angular/router';

import { TabsPage } from './tabs.page';

export default [{ path: '', component: TabsPage }] satisfies Routes;
