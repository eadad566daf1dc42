using System.Collections;
using System.Globalization;

namespace Plumefrolic;

/// <summary>
/// Ends single rounds that are scored against the course. It shows one thing after the other, each in a step of its own, and always comes
/// to the buttons that lead out of the round. A touch cuts the first wait short.
/// </summary>
public sealed class UIRoundResultSingle : UIRoundResultBase
{
    const float CeremonySeconds = 4.5f;
    const float ShortWait = 0.5f;
    const float BetweenSteps = 0.45f;

    /// <summary>Ranks that take longer aren't worth the wait.</summary>
    const float LongestWait = 3f;

    public UICompetitionRankChange uiCompetitionRankChange;
    public SceneObject uiResultClearFailTitle;
    public Lettering textTitle;
    public SceneObject uiRoundResultBg;
    public SceneObject resultScore;
    public Lettering textTotalScore;
    public Lettering textGold;
    public Lettering textExp;
    public UICharacterExpInfo uiCharacterExpInfo;
    public SceneObject uiRoundResultComplete;

    eSINGLE_GAME_MODE m_currentSingleGameMode;
    Routine? startUIRoutine;
    UIState m_resultState;
    bool leaves;

    static CCompetitionManager Tour => CCompetitionManager.Instance;

    public enum UIState
    {
        NONE = 0,
        PANEL_COMPETITION_RANK_CHANGE = 1,
        TITLE_CLEAR_FAIL = 3,
        BOTTOM_BG = 6,
        UI_SCORE = 7,
        UI_CHARACTER_LEVEL_UP = 8,
        UI_LEADER_BOARD_AND_EXIT = 20,
    }

    public override void Init() => m_currentSingleGameMode = Room.SingleGameMode;

    /// <param name="paid">What the server says about the round.</param>
    public void StartUI(sGAME_ANS_SINGLE_GAME_RESULT? paid)
    {
        Init();
        Hud?.UIGameBaseActive(false, typeof(UIInGameHoleInfo));
        Hud?.CurrentUINameCardGroup?.IsActive = false;
        ITEM_INFO? gold = paid?.itemInfo.Find(item => item.itemType == (byte)eITEM_TYPE.GOLD);
        textGold.Content = $"+{gold?.itemCount ?? 0}";
        textExp.Content = $"+{paid?.rewardExp ?? 0}";
        StartUI();
    }

    public override void StartUI()
    {
        IsActive = true;
        leaves = false;
        uiCompetitionRankChange.Object.Active = uiResultClearFailTitle.Active = uiRoundResultBg.Active = resultScore.Active = false;
        uiCharacterExpInfo.Object.Active = uiRoundResultComplete.Active = false;
        bool isShort = m_currentSingleGameMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_MINIGAME || Room.IsNearPinGame;
        UIManager.Instance!.TouchOnPressCallback += OnClickSkipAnimation;
        startUIRoutine = StartRoutine(Begin(isShort ? ShortWait : CeremonySeconds));
    }

    protected override void OnDisabled() => IgnoreTouches();

    void IgnoreTouches()
    {
        if (UIManager.Instance is { } manager) manager.TouchOnPressCallback -= OnClickSkipAnimation;
    }

    public void OnClickSkipAnimation()
    {
        startUIRoutine?.Stop();
        startUIRoutine = StartRoutine(Begin(0f));
    }

    IEnumerator Begin(float delay)
    {
        yield return Wait.Seconds(delay);
        IgnoreTouches();
        bool ranked = m_currentSingleGameMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR && !Tour.IsEndCompetition();
        SetUIState(ranked ? UIState.PANEL_COMPETITION_RANK_CHANGE : UIState.TITLE_CLEAR_FAIL, 0f);
    }

    public void SetUIState(UIState state, float delayTime)
    {
        m_resultState = state;
        if (state != UIState.NONE) StartRoutine(Step(state, delayTime));
    }

    IEnumerator Step(UIState state, float delayTime)
    {
        yield return Wait.Seconds(delayTime);
        switch (state)
        {
            case UIState.PANEL_COMPETITION_RANK_CHANGE:
                yield return CompareRanks();
                SetUIState(UIState.TITLE_CLEAR_FAIL, 0f);
                break;
            case UIState.TITLE_CLEAR_FAIL:
                textTitle.Content = CTextData.GetText(TitleFor(Room.m_tMyPlayer.mRoundingRecords.TotalScore)).ToUpperInvariant();
                uiResultClearFailTitle.Active = true;
                SetUIState(UIState.BOTTOM_BG, BetweenSteps);
                break;
            case UIState.BOTTOM_BG:
                uiRoundResultBg.Active = true;
                SetUIState(UIState.UI_SCORE, BetweenSteps);
                break;
            case UIState.UI_SCORE:
                resultScore.Active = true;
                textTotalScore.Content = Room.m_tMyPlayer.mRoundingRecords.TotalScore.ToString(CultureInfo.InvariantCulture);
                SetUIState(UIState.UI_CHARACTER_LEVEL_UP, BetweenSteps);
                break;
            case UIState.UI_CHARACTER_LEVEL_UP:
                uiCharacterExpInfo.Object.Active = true;
                uiCharacterExpInfo.StartRoutine(uiCharacterExpInfo.SetUIIngame(this));
                SetUIState(UIState.UI_LEADER_BOARD_AND_EXIT, ReceivedLevelUpData ? BetweenSteps : 0f);
                break;
            case UIState.UI_LEADER_BOARD_AND_EXIT:
                uiRoundResultComplete.Active = true;
                break;
        }
    }

    static string TitleFor(int score) => score switch
    {
        <= -5 => "RESULT_BRILLIANT",
        < 0 => "RESULT_GREAT",
        <= 5 => "RESULT_GOOD",
        _ => "RESULT_BRAVE",
    };

    IEnumerator CompareRanks()
    {
        int? before = Tour.GetCompetitionMyRankInfo() is { notPlayed: false } known ? known.rank : null;
        bool answered = false;
        Tour.RequestRanks(() => answered = true);
        for (float waited = 0f; !answered && waited < LongestWait; waited += Clock.Delta) yield return null;
        if (answered) yield return uiCompetitionRankChange.ShowUI(before);
    }

    /// <summary>The back key leads out as the button does, once there is anything to see.</summary>
    public void SetTouchBackButtonProcess()
    {
        if (m_resultState != UIState.NONE) NextButton();
    }

    public void NextButton()
    {
        if (leaves) return;
        leaves = true;
        CEngine.Instance!.EndGame();
    }

    public void ScoreBoardButton() => UIWindowManager.Instance?.ShowHoleResult(eHOLE_RESULT_MODE.ROUND_RESULT);
}
