import type { Section } from '../../platform/record.ts';
import { describeGames, makersGames } from '../../wire/makersGames.ts';
import { valuesOf } from './runtimeValues.ts';

let defaults: Section | undefined;

/** What holds until the servers say otherwise. */
export function getDefaults(): Section {
  defaults ??= make();
  return defaults;
}

function make(): Section {
  return {
    ...valuesOf(Object.entries(describeGames(makersGames))),
    qdsr: '0',
    qsrm: '10',
    qsdbs: '0',
    qsvc: '3',
    qscc: '1',
    qsda: '20',
    qsp: '2',
    qsaw: '48',
    qstg: '3',
    qsiq: '0',
    qsnv: '2',
    dadq: '14',
    qsiqn: '0',
    qshw: '180',
    qsdc: '1',
    qsnvn: '2',
    qati: '0',
    mdqa: '230',
    mdqi: '216',
    werv: '25',
    wexv: '2',
    cwt: '0',
    psr: ['7', '0'],
    awr: '2',
    aw: ['4320', '1', '7', '4320', '1', '7', '1000', '1000'],
    qr: {
      '68': ['8', '2', '2', '1'],
      '69': ['8', '2', '2', '1'],
      '89': ['8', '2', '2', '1'],
      '91': ['8', '2', '2', '1'],
      xpromo: ['8', '2', '2', '1'],
    },
    dqr: {
      leaderboard: ['event', '1', '1', '2', '1', '3', '1', '4', '1', '5', '1', '6', '1', '7', '1', '8', '1', '9', '1'],
    },
    adnip: '0',
    adnfc: '1',
    adnci: { dd: ['2'], pc: ['1'], id: ['30'], cg: ['100'] },
    qmpt: '2.5',
    dqpp: '0.95',
    dqvp: '0.95',
    dqpf: '0',
    pfsd: ['3', '3'],
    pfsv: ['4', '4'],
    svc: ['0', '0'],
    pvc: ['0', '0'],
    dqut: ['2', '2'],
    sqr: '1440',
    sqs: ['%game% is being played by %name%', '%name% is playing %game%'],
    skads: '3600',
    skvtd: { channels: [] },
  };
}
