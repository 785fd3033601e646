import { signedIn } from '../e2e/guide/way';

const dashboard = signedIn()
  .given(({ multiply, first }) => {
    const { id, pipeline_id } = first('stages', { name: 'Lead in' });
    multiply('deals', 1000, (index) => ({ name: `Tea counter ${index + 1}`, stage_id: id, pipeline_id }));
  })
  .open('CrmStack');
const board = dashboard.tap('count_won');

export default {
  'opening the board with 1,000 deals': board,
  'scrolling 1,000 deals': board.tap('Lead in').scroll(),
};
