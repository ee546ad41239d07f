/*
 * Adds the sample clients of one firm with their portal logins, contacts and groups, and returns
 * them in the order they were made. Names, codes and phone numbers follow from a client's
 * position, while other values are drawn from the given random source. The order of the draws
 * therefore matters: one more in between changes what later clients get.
 */
import type { ClientPriority } from '@/core/types/client';
import type { Tables } from '../store/Database';
import { PORTALS } from '../shared/fixedLists';
import { CITIES, FAMILY, FORM, GIVEN, SPECIAL_CLIENTS, TRADE } from '../shared/sample/people';
import type { Random } from '../shared/sample/random';
import { makeGstin, makePan } from '../shared/sample/taxNumbers';

function nameOf(i: number): string {
  const special = SPECIAL_CLIENTS[i];
  if (special) return special;
  // Counting starts anew after the special names, which take the first positions.
  const n = i - SPECIAL_CLIENTS.length;
  const [family, trade] = [
    FAMILY[n % FAMILY.length],
    TRADE[(n * 7 + Math.floor(n / FAMILY.length)) % TRADE.length],
  ];
  // Tells how often all pairs of family and trade have been used up. With 10 families and 6
  // trades, n = 60 would start round 1, and from then on a city is added to keep the names apart.
  const round = Math.floor(n / (FAMILY.length * TRADE.length));
  return `${family} ${trade}${FORM[(n * 5 + round) % FORM.length]}${round ? ` ${CITIES[round % CITIES.length]?.[0]}` : ''}`;
}

export function addClients(tables: Tables, random: Random, companyId: number, count: number) {
  const clients = Array.from({ length: count }, (_, i) => {
    const name = nameOf(i);
    const [city, stateId] = random.pick(CITIES);
    const pan = makePan(random, name);
    const contactPersonName = `${random.pick(GIVEN)} ${random.pick(FAMILY)}`;
    // Starting from 10,000 keeps the last part at five digits: position 0 gives 10000, position 12
    // gives 10012.
    const mobile = `+9190000${String(10_000 + i).slice(-5)}`;
    const client = tables.clients.add({
      companyId,
      name,
      code: `C${String(i + 1).padStart(4, '0')}`,
      contactPersonName,
      mobile,
      // A few clients have no address to write to.
      email: i % 17 === 5 ? '' : `accounts${i + 1}@client.example`,
      address: `${random.int(1, 240)}, ${random.pick(['Gandhi Road', 'Nehru Street', 'Temple Road', 'MG Road'])}, ${city}`,
      countryId: 1,
      stateId,
      storageLocationPath: `Rack ${random.int(1, 12)} / Shelf ${random.int(1, 6)}`,
      pan,
      gstin: makeGstin(stateId, pan),
      priority: random.pick<ClientPriority>(['high', 'medium', 'medium', 'low']),
      description: '',
      isActive: i % 23 !== 22,
    });
    // Positions 8, 17, 26 and so on get no logins; the others get the first few portals of the
    // list.
    PORTALS.slice(0, i % 9 === 8 ? 0 : random.int(1, 3)).forEach(({ name: portal, url: portalUrl }) =>
      tables.credentials.add({
        clientId: client.id,
        name: portal,
        portalUrl,
        userName: portal === 'Income Tax' ? pan : `client${i + 1}`,
        password: `Sample-${random.int(1000, 9999)}`,
      }),
    );
    tables.contacts.add({
      clientId: client.id,
      contactPerson: contactPersonName,
      phone: mobile,
      email: client.email,
      isAdminOnly: false,
      enableWhatsapp: random.chance(0.6),
    });
    // Every sixth client, from the first on, has a second contact that is for admins only.
    if (i % 6 === 0)
      tables.contacts.add({
        clientId: client.id,
        contactPerson: `${random.pick(GIVEN)} (owner)`,
        phone: `+9190001${String(10_000 + i).slice(-5)}`,
        email: '',
        isAdminOnly: true,
        enableWhatsapp: false,
      });
    return client;
  });
  // A step of 3 takes positions 0, 3, 6 and so on. A step of 0 means that the group is chosen by
  // name instead.
  const groups: [name: string, every: number][] = [
    ['GST monthly filers', 3],
    ['Audit clients', 5],
    ['Murugan group', 0],
  ];
  for (const [name, every] of groups)
    tables.clientGroups.add({
      companyId,
      name,
      description: '',
      clientIds: clients
        .filter((c, i) => (every ? i % every === 0 : c.name.includes('Murugan')))
        .map((c) => c.id),
    });
  return clients;
}
