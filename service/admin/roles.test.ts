// @vitest-environment node
import { expect, it } from 'vitest';
import { sampleLogins } from '../sample/sampleLogins';
import { startForTest } from '../startForTest';

it('lets a changed role count at once, and keeps one that somebody has', async () => {
  const { ask, signIn } = await startForTest();
  const admin = (await signIn(sampleLogins.roleAdmin.userName)).token;
  const clerk = (await signIn(sampleLogins.roleUser.userName)).token;
  const addGrade = (grade: string) => ask('POST', 'EmployeeSettings/grades', { grade }, clerk);
  expect((await addGrade('Trainee')).status).toBe(403);

  type Feature = { name: string; permissions: { id: number; permissionName: string }[] };
  const features = (await ask<Feature[]>('GET', 'Features', undefined, admin)).body;
  const grades = features.find(({ name }) => name === 'Employee Grades')!;
  const permissionId = grades.permissions.find(({ permissionName }) => permissionName === 'Create')!.id;
  const [{ id }] = (await ask<[{ id: number }]>('GET', 'Roles', undefined, admin)).body;
  const role = (await ask<{ permissions: object[] }>('GET', `Roles/${id}`, undefined, admin)).body;
  const permissions = [...role.permissions, { id: 0, roleId: id, permissionId }];
  await ask('PUT', 'Roles', { ...role, permissions }, admin);
  expect((await addGrade('Trainee')).body).toMatchObject({ success: true });
  expect((await ask('DELETE', `Roles/${id}`, undefined, admin)).body).toMatchObject({ success: false });
});

it('takes the rank from those whose role no longer bears its name', async () => {
  const { ask, signIn } = await startForTest();
  const admin = (await signIn(sampleLogins.roleAdmin.userName)).token;
  const [{ id }] = (await ask<[{ id: number }]>('GET', 'Roles', undefined, admin)).body;
  const rename = async (name: string) =>
    ask('PUT', 'Roles', { ...(await ask('GET', `Roles/${id}`, undefined, admin)).body, name }, admin);
  await rename('Supervisor');
  const password = 'Welcome2025';
  await ask('POST', 'user', { userName: 'promoted', password, role: 'Supervisor', roleId: id }, admin);
  await rename('Trainee');
  const { body: users } = await ask<{ userName: string; role: string }[]>('GET', 'user', undefined, admin);
  expect(users.find(({ userName }) => userName === 'promoted')?.role).toBe('Trainee');
});

it('shows an assistant key once and keeps no copy of it', async () => {
  const { ask, signIn } = await startForTest();
  const { token } = await signIn();
  const { apiKey } = (await ask<{ apiKey: string }>('POST', 'McpApiKeys', { name: 'Mine' }, token)).body;
  const listed = JSON.stringify((await ask('GET', 'McpApiKeys', undefined, token)).body);
  expect(apiKey.length).toBeGreaterThan(30);
  expect(listed).toContain(apiKey.slice(0, 8));
  expect(listed).not.toContain(apiKey.slice(0, 12));
  expect(listed).not.toContain('Hash');
});
