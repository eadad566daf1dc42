using System.Collections;

namespace Plumefrolic;

/// <content>The steps and their order.</content>
public sealed partial class UIRoundResultSingle
{
    /// <summary>The longest time in seconds to wait for a ranking.</summary>
    const float MaxRankingWaitSeconds = 3f;

    public enum UIState
    {
        NONE = 0,
        PANEL_COMPETITION_RANK_CHANGE = 1,
        PANEL_OPENINVITATIONAL_RANK_CHANGE = 2,
        TITLE_CLEAR_FAIL = 3,
        TITLE_MISSION_CLEAR = 4,
        TITLE_MINIGAME = 5,
        BOTTOM_BG = 6,
        UI_SCORE = 7,
        UI_CHARACTER_LEVEL_UP = 8,
        UI_FAILED_PLAYQUEST_MISSION = 9,
        UI_TRAINING_MISSION_RESULT = 10,
        UI_MINIGAME_RESULT = 11,
        UI_COMPETITION_REWARD = 12,
        UI_TRAINING_REWARD = 14,
        UI_MINIGAME_REWARD = 15,
        UI_FAILED_PLAYQUEST_SPECIALRULE = 16,
        UI_PLAYQUEST_REWARD = 17,
        UI_ACCOUNT_GOLD = 18,
        UI_ACCOUNT_CUPIN_FLAG = 19,
        UI_LEADER_BOARD_AND_EXIT = 20,
    }

    static bool HasCompletedMissions => RoundMissions.CheckComplete();

    /// <summary>Starts the next step in the next frame.</summary>
    void StartStep(UIState next) => SetUIState(next, 0f);

    IEnumerator RunStep(UIState state, float delayTime)
    {
        yield return Wait.Seconds(delayTime);
        switch (state)
        {
            case UIState.PANEL_COMPETITION_RANK_CHANGE:
                yield return ShowRankChange();
                StartStep(UIState.TITLE_CLEAR_FAIL);
                break;
            case UIState.PANEL_OPENINVITATIONAL_RANK_CHANGE:
                m_openInvitationalRankChange.ShowUI();
                yield return Wait.Seconds(MaxRankingWaitSeconds);
                if (!m_openInvitationalRankChange.Object.Active) m_openInvitationalRankChange.CloseAndNextStep();
                break;
            case UIState.TITLE_CLEAR_FAIL:
                uiResultClearFailTitle.SetUI(m_currentSingleGameMode);
                StartStep(UIState.BOTTOM_BG);
                break;
            case UIState.TITLE_MISSION_CLEAR:
                uiResultMissionClearPanel.SetUI();
                StartStep(UIState.BOTTOM_BG);
                break;
            case UIState.TITLE_MINIGAME:
                yield return RequestRanking();
                minigameResultTitle.Active = true;
                StartStep(UIState.UI_MINIGAME_RESULT);
                break;
            case UIState.BOTTOM_BG:
                uiRoundResultBg.Active = true;
                StartStep(UIState.UI_SCORE);
                break;
            case UIState.UI_SCORE:
                resultScore.Active = true;
                textTotalScore.Content = CUtil.GetParText(Room.m_tMyPlayer.mRoundingRecords.TotalScore);
                if (HasTask) StartEndTalk();
                while (CInGameDramaStarter.Instance is { IsPlaying: true }) yield return null; // no rewards are shown during a dialogue
                StartStep(HasTask ? UIState.UI_FAILED_PLAYQUEST_MISSION
                    : HasQuests ? UIState.UI_TRAINING_MISSION_RESULT
                    : UIState.UI_CHARACTER_LEVEL_UP);
                break;
            case UIState.UI_CHARACTER_LEVEL_UP:
                uiCharacterExpInfo.Show(this, delayTimeCharacterExpInfoSlot);
                StartStep(UIState.UI_COMPETITION_REWARD);
                break;
            case UIState.UI_FAILED_PLAYQUEST_MISSION:
                uiResultPlayQuestMissionInfo.SetUI();
                StartStep(HasCompletedMissions ? UIState.UI_PLAYQUEST_REWARD : UIState.UI_FAILED_PLAYQUEST_SPECIALRULE);
                break;
            case UIState.UI_TRAINING_MISSION_RESULT:
                uiResultMissionInfoTraining.SetUI(this);
                StartStep(UIState.UI_TRAINING_REWARD);
                break;
            case UIState.UI_MINIGAME_RESULT:
                ShowDistances();
                StartStep(UIState.UI_MINIGAME_REWARD);
                break;
            case UIState.UI_COMPETITION_REWARD or UIState.UI_TRAINING_REWARD:
                rewardPanelObject.Active = true;
                StartStep(UIState.UI_ACCOUNT_GOLD);
                break;
            case UIState.UI_MINIGAME_REWARD:
                minigameRewardPanelObject.Active = true;
                StartStep(UIState.UI_ACCOUNT_GOLD);
                break;
            case UIState.UI_FAILED_PLAYQUEST_SPECIALRULE:
                uiResultPlayQuestSpecialRuleInfo.SetUI();
                uiResultRewardPanelInfo.PayFrom(textTotalScore.Rect);
                StartStep(UIState.UI_LEADER_BOARD_AND_EXIT);
                break;
            case UIState.UI_PLAYQUEST_REWARD:
                uiResultRewardPanelInfo.SetUI();
                StartStep(UIState.UI_LEADER_BOARD_AND_EXIT);
                break;
            case UIState.UI_ACCOUNT_GOLD:
                StartRoutine(HasQuests ? ShowMoneyAndLevelUps() : ShowMoney());
                StartStep(UIState.UI_ACCOUNT_CUPIN_FLAG);
                break;
            case UIState.UI_ACCOUNT_CUPIN_FLAG:
                uiRoundResultRewardCupinKey.Init();
                StartStep(UIState.UI_LEADER_BOARD_AND_EXIT);
                break;
            case UIState.UI_LEADER_BOARD_AND_EXIT:
                uiRoundResultComplete.SetUI(true);
                UIRect buttonPosition = Room.IsNearPinGame ? uiRoundResultCompleteRectMinigame : uiRoundResultCompleteRectSingleNormal;
                uiRoundResultCompleteRect.AnchoredPosition = buttonPosition.AnchoredPosition;
                break;
        }
    }

    static void StartEndTalk()
    {
        if (HasCompletedMissions) InGameTalkMgr.Instance.StageClear();
        else InGameTalkMgr.Instance.StageFail();
    }

    IEnumerator ShowRankChange()
    {
        int? previousRank = Tour.GetCompetitionMyRankInfo() is { notPlayed: false } rankInfo ? rankInfo.rank : null;
        bool hasAnswer = false;
        Tour.RequestRanks(() => hasAnswer = true);
        for (float waitedSeconds = 0f; !hasAnswer && !uiCompetitionRankChange.HasContinued
            && waitedSeconds < MaxRankingWaitSeconds; waitedSeconds += Clock.Delta)
            yield return null;
        if (hasAnswer && !uiCompetitionRankChange.HasContinued) yield return uiCompetitionRankChange.ShowUI(previousRank);
    }
}
