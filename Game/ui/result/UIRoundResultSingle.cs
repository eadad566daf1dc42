using static NetMessage.eSINGLE_GAME_MODE;

namespace Plumefrolic;

/// <summary>
/// The end of single rounds that are scored against the course. It shows one thing after another in separate steps, and always ends with
/// the buttons for leaving the round.
/// </summary>
public sealed partial class UIRoundResultSingle : UIRoundResultBase
{
    public UICompetitionRankChange uiCompetitionRankChange;
    public UI_OpenInvitationalRankChange m_openInvitationalRankChange;
    public UIResultClearFailTitle uiResultClearFailTitle;
    public UIResultMissionClearPanel uiResultMissionClearPanel;
    public SceneObject uiRoundResultBg;
    public SceneObject resultScore;
    public Lettering textTotalScore;
    public UICharacterExpInfo uiCharacterExpInfo;
    public UIResultMissionInfo uiResultMissionInfoTraining;
    public UIResultPlayQuestMissionInfo uiResultPlayQuestMissionInfo;
    public UIResultPlayQuestSpecialRuleInfo uiResultPlayQuestSpecialRuleInfo;
    public UIRect uiRoundResultCompleteRect;
    public UIRect uiRoundResultCompleteRectSingleNormal;
    public UIRect uiRoundResultCompleteRectMinigame;
    public float delayTimeCharacterExpInfoSlot;

    eSINGLE_GAME_MODE m_currentSingleGameMode;
    UIState m_resultState;

    /// <summary>Whether the round has a task, as in fairs and the weekly challenge.</summary>
    bool HasTask => m_currentSingleGameMode is SINGLE_GAME_MODE_EVENT or SINGLE_GAME_MODE_TRI;

    /// <summary>Whether the round has quests. Otherwise it ends like a tour round.</summary>
    bool HasQuests => m_currentSingleGameMode is SINGLE_GAME_MODE_TRAINING or SINGLE_GAME_MODE_STORY
        && Story.CurActInstance.mPlayerQuest.Count > 0;

    UIState FirstState => m_currentSingleGameMode switch
    {
        _ when Room.IsNearPinGame => UIState.TITLE_MINIGAME,
        SINGLE_GAME_MODE_TOUR when !Tour.IsEndCompetition() => UIState.PANEL_COMPETITION_RANK_CHANGE,
        _ when UI_OpenInvitationalRankChange.ShouldShowAfterRound => UIState.PANEL_OPENINVITATIONAL_RANK_CHANGE,
        _ => HasQuests ? UIState.TITLE_MISSION_CLEAR : UIState.TITLE_CLEAR_FAIL,
    };

    public override void Init() => m_currentSingleGameMode = Room.SingleGameMode;

    public override void StartUI()
    {
        foreach (SceneObject part in (ReadOnlySpan<SceneObject>)
        [
            uiCompetitionRankChange.Object, uiResultClearFailTitle.Object, uiResultMissionClearPanel.Object, uiRoundResultBg, resultScore,
            uiCharacterExpInfo.Object,
            uiResultMissionInfoTraining.Object, uiResultPlayQuestMissionInfo.Object, uiResultPlayQuestSpecialRuleInfo.Object,
            uiResultRewardPanelInfo.Object, rewardPanelObject, minigameResultTitle, minigameResultContent, minigameRewardPanelObject,
        ]) part.Active = false;
        base.StartUI();
    }

    protected override void ShowResult() => SetUIState(FirstState, 0f);

    public void SetUIState(UIState state, float delayTime)
    {
        m_resultState = state;
        if (state != UIState.NONE) StartRoutine(RunStep(state, delayTime));
    }

    /// <summary>The back key closes what can be closed, or else leaves the round like the button.</summary>
    public override void SetTouchBackButtonProcess()
    {
        switch (m_resultState)
        {
            case UIState.PANEL_COMPETITION_RANK_CHANGE:
                uiCompetitionRankChange.CloseAndNextStep();
                break;
            case UIState.PANEL_OPENINVITATIONAL_RANK_CHANGE:
                m_openInvitationalRankChange.CloseAndNextStep();
                break;
            case UIState.NONE or UIState.UI_FAILED_PLAYQUEST_MISSION or UIState.UI_FAILED_PLAYQUEST_SPECIALRULE
                or UIState.UI_PLAYQUEST_REWARD:
                break;
            default:
                uiRoundResultComplete.NextButton();
                break;
        }
    }
}
