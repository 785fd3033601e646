import { signedIn } from '../e2e/guide/way';

// The newest application is the owner's own.
const busy = signedIn().given(({ multiply }) => multiply('leaveApplications', 1000));

export default {
  'opening the leave dashboard with 1,000 applications': busy.open('EleavesDashboard'),
};
