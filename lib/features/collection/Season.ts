import { int, type Kind, layout, may } from '../../../platform/record.ts';
import * as Util from '../../core/Util/index.ts';

const quarters = [
  { startMonth: 3, shortName: 'SP', fullName: 'Spring' },
  { startMonth: 6, shortName: 'SU', fullName: 'Summer' },
  { startMonth: 9, shortName: 'FL', fullName: 'Fall' },
  { startMonth: 12, shortName: 'WN', fullName: 'Winter' },
] as const;

const saved = layout({
  startMonth: may('ssm', int),
  startYear: may('ssy', int),
  endMonth: may('sem', int),
  endYear: may('sey', int),
  startTime: may('st', int),
  endTime: may('et', int),
});

/** One of the four seasons of a year. The winter is that of the year in which it begins. */
export class Season {
  /** Seasons are numbered through all years. Times are in unix seconds, and 0 until somebody asks for them. */
  constructor(
    readonly number: number,
    private startTime = 0,
    private endTime = 0,
  ) {}

  /** As files hold it: none is one without a year. */
  static readonly kind: Kind<Season | undefined> = {
    empty: () => undefined,
    read(value) {
      const { startMonth, startYear, startTime, endTime } = saved.read(value);
      const quarter = quarters.findIndex((quarter) => quarter.startMonth === startMonth);
      return startYear ? new Season(numberOf(startYear, quarter), startTime, endTime) : undefined;
    },
    write(season) {
      if (!season) return saved.write(saved.empty());
      const end = season.next();
      return saved.write({
        startMonth: season.quarter.startMonth,
        startYear: season.year,
        endMonth: end.quarter.startMonth,
        endYear: end.year,
        startTime: season.startTime,
        endTime: season.endTime,
      });
    },
  };

  /** From "WN2024". Nothing, if there is no year in it. */
  static fromSeasonId(id: string): Season | undefined {
    const year = Util.safeInt(id.slice(2));
    const quarter = quarters.findIndex(({ shortName }) => id.startsWith(shortName));
    return year > 0 ? new Season(numberOf(year, quarter)) : undefined;
  }

  /** The season at a time in unix seconds. */
  static at(time: number): Season {
    // Its first months belong to the winter before.
    let season = new Season(numberOf(new Date(time * 1000).getUTCFullYear(), 0) - 1);
    while (time >= season.getSeasonEndTime()) season = season.next();
    return season;
  }

  next(): Season {
    return new Season(this.number + 1);
  }

  private get year(): number {
    return Math.floor(this.number / quarters.length);
  }

  private get quarter() {
    return quarters[this.number % quarters.length] ?? quarters[0];
  }

  getShortName(): (typeof quarters)[number]['shortName'] {
    return this.quarter.shortName;
  }

  getFullName(): string {
    return this.quarter.fullName;
  }

  getSeasonId(): string {
    return `${this.getShortName()}${this.year}`;
  }

  getSeasonStartTime(): number {
    this.startTime ||= getUtcTimestampOfFirstMonday(this.year, this.quarter.startMonth);
    return this.startTime;
  }

  getSeasonEndTime(): number {
    this.endTime ||= this.next().getSeasonStartTime();
    return this.endTime;
  }

  isTimestampInCurrentSeason(time: number): boolean {
    return this.getSeasonStartTime() <= time && time < this.getSeasonEndTime();
  }

  /** "Mar 4 - Jun 3", by the player's calendar. */
  getSeasonDateString(): string {
    return [this.getSeasonStartTime(), this.getSeasonEndTime()]
      .map((time) => new Date(time * 1000))
      .map((date) => `${Util.getShortMonth(date)} ${date.getDate()}`)
      .join(' - ');
  }
}

/** A quarter that isn't known counts as the first. */
function numberOf(year: number, quarter: number): number {
  return year * quarters.length + Math.max(0, quarter);
}

/** At noon, UTC. */
function getUtcTimestampOfFirstMonday(year: number, month: number): number {
  const first = new Date(Date.UTC(year, month - 1, 1, 12));
  const days = (8 - first.getUTCDay()) % 7;
  return first.getTime() / 1000 + days * 86_400;
}
