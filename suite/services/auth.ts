import { bodyOf, type Service } from '../api';
import { Refusal } from '../engines/refusal';

export const authService: Service = (api, { sessions }) => {
  api.post('/v1/iam/auth/sign-in/web/sign-in', (c) => {
    const { userName, password } = bodyOf<{ userName: string; password: string }>(c);
    const person = sessions.personCalled(userName);
    if (!person?.password || person.password !== password) throw new Refusal(401, 'Incorrect e-mail address or password.');
    if (person.secondFactor) return c.json({ mfaenabled: true });
    return c.json({ mfaenabled: false, ...sessions.open(person) });
  });

  api.get('/v1/iam/auth/logout', (c) => {
    sessions.end(c.var.caller.session);
    return c.json({ message: 'Signed out.' });
  });
};
