/** The icons of the first screen (tab bar and maps), under the names that `<ion-icon name>` takes. */
export { default as 'app-close' } from '../../../assets/icons/app-close.svg';
export { default as 'app-filter' } from '../../../assets/icons/app-filter.svg';
export { default as 'app-magnifier' } from '../../../assets/icons/app-magnifier.svg';
export { default as 'app-position' } from '../../../assets/icons/app-position.svg';
export { default as 'app-tab-motorway' } from '../../../assets/images/tabs/motorway-v2.svg';
export { default as 'app-tab-electric' } from '../../../assets/images/tabs/elec.svg';
export { default as 'app-tab-parking' } from '../../../assets/images/tabs/parking.svg';
export { default as 'app-tab-home' } from '../../../assets/images/tabs/y.svg';
