using System.Collections;

namespace Plumefrolic;

/// <content>The steps and their order.</content>
public sealed partial class UIRoundResultSingle
{
    /// <summary>The longest time in seconds to wait for a ranking.</summary>
    const float MaxWaitDuration = 3f;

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

    static bool HasFulfilled => RoundMissions.CheckComplete();

    /// <summary>Starts the next step in the next frame.</summary>
    void GoOn(UIState next) => SetUIState(next, 0f);

    IEnumerator Step(UIState state, float delayTime)
    {
        yield return Wait.Seconds(delayTime);
        switch (state)
        {
            case UIState.PANEL_COMPETITION_RANK_CHANGE:
                yield return CompareRanks();
                GoOn(UIState.TITLE_CLEAR_FAIL);
                break;
            case UIState.PANEL_OPENINVITATIONAL_RANK_CHANGE:
                m_openInvitationalRankChange.ShowUI();
                yield return Wait.Seconds(MaxWaitDuration);
                if (!m_openInvitationalRankChange.Object.Active) m_openInvitationalRankChange.CloseAndNextStep();
                break;
            case UIState.TITLE_CLEAR_FAIL:
                uiResultClearFailTitle.SetUI(m_currentSingleGameMode);
                GoOn(UIState.BOTTOM_BG);
                break;
            case UIState.TITLE_MISSION_CLEAR:
                uiResultMissionClearPanel.SetUI();
                GoOn(UIState.BOTTOM_BG);
                break;
            case UIState.TITLE_MINIGAME:
                yield return RankDistances();
                minigameResultTitle.Active = true;
                GoOn(UIState.UI_MINIGAME_RESULT);
                break;
            case UIState.BOTTOM_BG:
                uiRoundResultBg.Active = true;
                GoOn(UIState.UI_SCORE);
                break;
            case UIState.UI_SCORE:
                resultScore.Active = true;
                textTotalScore.Content = CUtil.GetParText(Room.m_tMyPlayer.mRoundingRecords.TotalScore);
                if (HasTask) StartEndTalk();
                while (CInGameDramaStarter.Instance is { IsPlaying: true }) yield return null; // no rewards are shown during a dialogue
                GoOn(HasTask ? UIState.UI_FAILED_PLAYQUEST_MISSION
                    : HasQuests ? UIState.UI_TRAINING_MISSION_RESULT
                    : UIState.UI_CHARACTER_LEVEL_UP);
                break;
            case UIState.UI_CHARACTER_LEVEL_UP:
                uiCharacterExpInfo.Show(this, delayTimeCharacterExpInfoSlot);
                GoOn(UIState.UI_COMPETITION_REWARD);
                break;
            case UIState.UI_FAILED_PLAYQUEST_MISSION:
                uiResultPlayQuestMissionInfo.SetUI();
                GoOn(HasFulfilled ? UIState.UI_PLAYQUEST_REWARD : UIState.UI_FAILED_PLAYQUEST_SPECIALRULE);
                break;
            case UIState.UI_TRAINING_MISSION_RESULT:
                uiResultMissionInfoTraining.SetUI(this);
                GoOn(UIState.UI_TRAINING_REWARD);
                break;
            case UIState.UI_MINIGAME_RESULT:
                ShowDistances();
                GoOn(UIState.UI_MINIGAME_REWARD);
                break;
            case UIState.UI_COMPETITION_REWARD or UIState.UI_TRAINING_REWARD:
                rewardPanelObject.Active = true;
                GoOn(UIState.UI_ACCOUNT_GOLD);
                break;
            case UIState.UI_MINIGAME_REWARD:
                minigameRewardPanelObject.Active = true;
                GoOn(UIState.UI_ACCOUNT_GOLD);
                break;
            case UIState.UI_FAILED_PLAYQUEST_SPECIALRULE:
                uiResultPlayQuestSpecialRuleInfo.SetUI();
                uiResultRewardPanelInfo.PayFrom(textTotalScore.Rect);
                GoOn(UIState.UI_LEADER_BOARD_AND_EXIT);
                break;
            case UIState.UI_PLAYQUEST_REWARD:
                uiResultRewardPanelInfo.SetUI();
                GoOn(UIState.UI_LEADER_BOARD_AND_EXIT);
                break;
            case UIState.UI_ACCOUNT_GOLD:
                StartRoutine(HasQuests ? ShowMoneyAndLevelUps() : ShowMoney());
                GoOn(UIState.UI_ACCOUNT_CUPIN_FLAG);
                break;
            case UIState.UI_ACCOUNT_CUPIN_FLAG:
                uiRoundResultRewardCupinKey.Init();
                GoOn(UIState.UI_LEADER_BOARD_AND_EXIT);
                break;
            case UIState.UI_LEADER_BOARD_AND_EXIT:
                uiRoundResultComplete.SetUI(true);
                UIRect place = Room.IsNearPinGame ? uiRoundResultCompleteRectMinigame : uiRoundResultCompleteRectSingleNormal;
                uiRoundResultCompleteRect.AnchoredPosition = place.AnchoredPosition;
                break;
        }
    }

    static void StartEndTalk()
    {
        if (HasFulfilled) InGameTalkMgr.Instance.StageClear();
        else InGameTalkMgr.Instance.StageFail();
    }

    IEnumerator CompareRanks()
    {
        int? before = Tour.GetCompetitionMyRankInfo() is { notPlayed: false } known ? known.rank : null;
        bool answered = false;
        Tour.RequestRanks(() => answered = true);
        for (float waited = 0f; !answered && !uiCompetitionRankChange.HasContinued && waited < MaxWaitDuration; waited += Clock.Delta)
            yield return null;
        if (answered && !uiCompetitionRankChange.HasContinued) yield return uiCompetitionRankChange.ShowUI(before);
    }
}
