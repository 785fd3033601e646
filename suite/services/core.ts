import { bodyOf, type Service } from '../api';

export const coreService: Service = (api, { sessions }) => {
  api.post('/auth/getrefreshtoken', (c) => {
    const { refreshToken, userName, tenantId } = bodyOf<{ refreshToken: string; userName?: string; tenantId?: number }>(c);
    return c.json(sessions.renew(refreshToken, userName, tenantId));
  });
};
