import { epoch } from '../../../platform/clock.ts';
import { uuid } from '../../../platform/uuid.ts';
import { endOfWeek } from '../../../wire/miniGames.ts';
import { remembered } from '../../memory.ts';
import { savedPlayer } from '../../savedGame.ts';
import { endedTournaments } from './prizes.ts';

interface Row {
  Username: string;
  Score: number;
}

const nothing = { end: 0, score: 0, room: '', rivals: [] as Row[] };

/**
 * This week's tournament of one of the games. It begins by itself, and points count from the first round on: the servers have
 * the rivals, and may only be asked later.
 */
export class Rivals {
  private readonly event;

  /** The tournament as the servers call it, and as players do. */
  constructor(
    private readonly bucket: string,
    private readonly title: string,
  ) {
    this.event = remembered(`event ${bucket}`, nothing);
  }

  /** Ends last week's. How it has ended, the servers will know. */
  renew(): void {
    const { end, room: lbId, score } = this.event.get();
    const now = epoch() / 1000;
    if (end > now) return;
    if (lbId && score > 0) {
      endedTournaments.set([...endedTournaments.get(), { step: uuid(), lbId, score, title: this.title }]);
    }
    this.event.set({ ...nothing, end: endOfWeek(now) });
  }

  private current(): typeof nothing {
    this.renew();
    return this.event.get();
  }

  areKnown(): boolean {
    return this.current().room !== '';
  }

  /** In unix seconds. */
  end(): number {
    return this.current().end;
  }

  /** What the servers are to know. */
  question(username: string) {
    const { qvId: pi, gameUserInfoHash: gi } = savedPlayer();
    const { score, room } = this.current();
    return { pi, gi, userId: pi, username, bucket: this.bucket, lbId: room, score, isNew: room === '' };
  }

  /** Takes over what they answer. A device that the player has played on before may know a better score. */
  learn({ lbid = '', lb = '[]', end = '' }: Record<string, string>): void {
    const event = this.current();
    if (!lbid) {
      // The servers have lost the room, and give another one to whoever asks.
      this.event.set({ ...event, room: '' });
      return;
    }
    // Only for a new room they say when it ends. Otherwise the answer may be about last week.
    const isOfNow = end ? Number(end) > epoch() / 1000 : lbid === event.room;
    if (!isOfNow) return;
    const rows: { uid: string; un: string; sc: number }[] = JSON.parse(lb);
    const { qvId } = savedPlayer();
    const own = rows.find(({ uid }) => uid === qvId)?.sc ?? 0;
    this.event.set({
      end: end ? Number(end) : event.end,
      room: lbid,
      score: Math.max(own, event.score),
      rivals: rows.filter(({ uid }) => uid !== qvId).map(({ un, sc }) => ({ Username: un, Score: sc })),
    });
  }

  /** Adds a round to the player's score, and tells how that has changed their rank. */
  add(points: number) {
    const event = this.current();
    const score = event.score + points;
    this.event.set({ ...event, score });
    const rivals = [...event.rivals].sort((a, b) => b.Score - a.Score);
    const rankOf = (own: number) => 1 + rivals.filter((rival) => rival.Score > own).length;
    const currRank = rankOf(score);
    return {
      state: rivals.length > 0,
      isEligibleForRankChangeAnimation: points > 0,
      prevRank: rankOf(event.score),
      currRank,
      prevScore: event.score,
      currScore: score,
      leaderBoardData: [
        ...rivals.slice(0, currRank - 1),
        { Username: '', Score: score },
        ...rivals.slice(currRank - 1),
      ],
    };
  }
}
