import { epoch } from '../../../platform/clock.ts';
import { remembered } from '../../memory.ts';
import { savedPlayer } from '../../savedGame.ts';

interface Row {
  Username: string;
  Score: number;
}

/** An event of one of the games, with those who take part. The servers have the rivals, and hear of the player's score. */
export class Rivals {
  private readonly event;

  constructor(private readonly bucket: string) {
    this.event = remembered(`event ${bucket}`, { end: 0, score: 0, room: '', rivals: [] as Row[] });
  }

  areKnown(): boolean {
    return this.event.get().end > epoch() / 1000;
  }

  /** In unix seconds. As long as the servers haven't said, it goes on for another day. */
  end(): number {
    const now = Math.floor(epoch() / 1000);
    const { end } = this.event.get();
    return end > now ? end : now + 86_400;
  }

  /** What the servers are to know. A new event has other rivals. */
  question(username: string) {
    const { qvId: pi, gameUserInfoHash: gi } = savedPlayer();
    const { score, room } = this.event.get();
    const isNew = !this.areKnown();
    return { pi, gi, userId: pi, username, bucket: this.bucket, lbId: room, score: isNew ? 0 : score, isNew };
  }

  /** Takes over what they answer. A device that the player has played on before may know a better score. */
  learn({ lbid = '', lb = '[]', end = '' }: Record<string, string>): void {
    const event = this.event.get();
    const rows: { uid: string; un: string; sc: number }[] = JSON.parse(lb);
    const { qvId } = savedPlayer();
    const own = rows.find(({ uid }) => uid === qvId)?.sc ?? 0;
    const isSame = lbid === event.room;
    this.event.set({
      end: end ? Number(end) : event.end,
      room: lbid,
      score: isSame ? Math.max(own, event.score) : own,
      rivals: rows.filter(({ uid }) => uid !== qvId).map(({ un, sc }) => ({ Username: un, Score: sc })),
    });
  }

  /** Adds a round to the player's score, and tells how that has changed their rank. */
  add(points: number) {
    const event = this.event.get();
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
