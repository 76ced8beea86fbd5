import { useState } from 'preact/hooks';
import { ViewKey } from '../../../../platform/ViewKey.ts';
import * as QuestManagerViewModel from '../../../../vexo/centre/QuestManagerViewModel/index.ts';
import * as UiKit from '../../../../vexo/centre/UiKit.ts';
import type { QuestViewData } from '../../../../vexo/records/QuestViewData.ts';
import * as QVGestureDetector from '../../../widgets/QVGestureDetector.ts';
import { QuestIcon } from '../common/QuestIcon.tsx';
import { QuestText } from '../common/QuestText.tsx';
import { QuestTimer } from '../common/QuestTimer.tsx';
import type { ListProps } from './QuestListView.tsx';
import css from './QuestRowWidget.module.css';
import { QuestRowWidgetRewardButton } from './QuestRowWidgetRewardButton.tsx';

interface Props extends ListProps {
  quest: QuestViewData;
}

/** A quest: what it asks for, how far the player is, and what it pays. A tap anywhere claims it, or leads to it. */
export function QuestRowWidget(props: Props) {
  // The bucket's next quest comes in where the one before was.
  return <Row key={props.quest.config.questId} {...props} />;
}

function Row({ quest, look, state }: Props) {
  const [coin] = useState(() => new ViewKey());
  const act = () => state.act(quest, coin);
  const classes = [css.row, quest.config.dailyQuest && css.daily, look.shouldShowQuestListBoxShadow && css.raised];
  return (
    <div
      class={classes.filter(Boolean).join(' ')}
      style={{ background: UiKit.fromArray(quest.getBackgroundColor()) }}
      data-key={`quest_${quest.config.questId}`}
      ref={QVGestureDetector.tap({ ignoresSwipes: true, up: act })}
    >
      <QuestIcon
        quest={quest}
        fallback={quest.getFallbackImage()}
        ownFallback={QuestManagerViewModel.getPackagedImage(look.gameIcon)}
        class={css.icon}
      />
      <div class={css.middle}>
        <QuestText quest={quest} class={css.text} />
        {quest.shouldShowProgressBar() && <Progress quest={quest} look={look} state={state} />}
      </div>
      <QuestRowWidgetRewardButton quest={quest} look={look} coin={coin} act={act} />
    </div>
  );
}

function Progress({ quest, look, state }: Props) {
  const { config, reqProgress, timeLimit } = quest;
  const current = quest.getShownProgress();
  // Where nothing is asked for, all of it is done.
  const part = reqProgress > 0 ? current / reqProgress : 1;
  return (
    <div class={css.progress}>
      <div class={css.bar} style={{ background: UiKit.fromArray(look.progressBarEmptyColor) }}>
        <i
          class={css.fill}
          style={{ width: `${100 * part}%`, background: UiKit.fromArray(look.progressBarFillColor) }}
        />
      </div>
      <b class={css.count}>
        {current}/{reqProgress}
      </b>
      <div class={css.time}>
        {!config.dailyQuest && timeLimit > 0 && (
          <QuestTimer quest={quest} onEnd={() => state.resetQuest(quest)} class={css.timer} />
        )}
      </div>
    </div>
  );
}
