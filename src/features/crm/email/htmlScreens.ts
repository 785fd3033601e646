// Loaded as one: what two scripts share is fetched at the app's start, and these two share the large HTML libraries.
export { NewEmailComponent } from './composer/NewEmailComponent';
export { EmailDetailsComponent } from './details/EmailDetailsComponent';
