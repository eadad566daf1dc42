using System.Collections;
using Q4.GAME;

namespace Plumefrolic;

/// <summary>
/// The end of matches, of rounds with many players, and of league games: the winner or the player's rank, and the rewards.
/// </summary>
public sealed partial class UIRoundResultMatch : UIRoundResultBase
{
    /// <summary>Seconds before the result can be left, so that a touch meant for the ceremony doesn't close it.</summary>
    const float ExitDelay = 1f;

    public SceneObject m_RoundResultBoard;
    public SceneObject m_Title;
    public SceneObject m_ImgWin;
    public SceneObject m_ImgLose;
    public SceneObject m_ImgDraw;
    public Lettering m_SingleLeagueRankText;

    /// <summary>The same next to the players' cards in an online round.</summary>
    public Lettering m_SharedRankText;
    public UIResultClearFailTitle m_ClearFailRoot;
    public UIResultPlayQuestMissionInfo m_PlayQuestMissionCondition;
    public Q4Text m_RoundScoreName;
    public Lettering m_RoundScoreText;
    public UICharacterExpInfo uiCharacterExpInfo;
    public UIResultPoints m_Points;

    /// <summary>Only shown for league rounds that give points.</summary>
    public UIResultSingleRankInfo m_RankInfo;
    public UIResultBirdPointBoard m_BirdPointBoard;

    eRESULT m_Result;

    /// <summary>Whether the result is a rank, because there are more than two players.</summary>
    static bool HasRanks => Room.IsMultiStrokeRule || Room.IsSingleLeagueStrokeGameAll;

    /// <summary>Whether the result is a victory or a defeat.</summary>
    static bool HasWinner => !HasRanks && !Room.IsSingleLeaguePlayQuest;

    static bool HasGivenUp => Matches.giveUpPlayerVexaKey == Room.m_tMyPlayer.userVexaKey || Room.Host.IsSingleMatchGiveUp;

    public override void Init()
    {
        m_Result = Room.CurGameRule!.MakeGameResult().gameResult;
        if (HasWinner) Lessons.SetTutorialResult(m_Result);
    }

    public override void StartUI()
    {
        m_RoundResultBoard.Active = m_Title.Active = uiCharacterExpInfo.Object.Active = false;
        base.StartUI();
        PrepareGradePhoto();
    }

    /// <summary>The progress through a ranked match is shown before everything else.</summary>
    protected override void ShowResult()
    {
        if (MatchPoints is not null) Queue.Add(ShowGrade);
        Queue.Add(ShowTitleAndBoard);
    }

    /// <summary>A match between two friends has no rewards, so only the winner is shown.</summary>
    void ShowTitleAndBoard()
    {
        ShowTitle();
        if (Room.IsFriendlyMatchGame) uiRoundResultComplete.SetUI(true);
        else ShowBoard();
    }

    void ShowBoard()
    {
        ShowScore(Room.m_tMyPlayer.mRoundingRecords);
        m_RoundResultBoard.Active = true;
        if (Room.IsSingleLeagueGame && !League.m_data.IsCutOff_PostSeason()) InGameTalkMgr.Instance.StageClear();
        ShowRewards();
        ShowSeason();
        m_BirdPointBoard.CheckBirdiePoints(GetBirdPoints());
        bool hasCompletedTask = !Room.IsSingleLeaguePlayQuest || RoundMissions.CheckComplete();
        m_PlayQuestMissionCondition.Object.Active = !hasCompletedTask;
        if (hasCompletedTask) uiCharacterExpInfo.Show(this, delaySlot: 0f);
        else m_PlayQuestMissionCondition.SetUI();
        StartRoutine(ShowExitButton());
        if (Room.Host.Judges && Matches.mResultInfo is { } resultInfo)
            Matches.AceRewards = [.. resultInfo.holeInOneRewards.SelectMany(static box => box)];
        ShowAce();
        ShowFlags();
        ShowConsolation();
    }

    IEnumerator ShowExitButton()
    {
        yield return Wait.Seconds(ExitDelay);
        uiRoundResultComplete.SetUI(true);
    }

    void ShowTitle()
    {
        bool hasTask = Room.IsSingleLeaguePlayQuest;
        m_Title.Active = true;
        m_ImgWin.Active = HasWinner && m_Result == eRESULT.WINNER;
        m_ImgLose.Active = HasWinner && m_Result == eRESULT.LOSE;
        m_ImgDraw.Active = HasWinner && !m_ImgWin.Active && !m_ImgLose.Active;
        foreach (Lettering rankText in (ReadOnlySpan<Lettering>)[m_SingleLeagueRankText, m_SharedRankText])
        {
            rankText.Object.Active = !hasTask && HasRanks && Room.IsShared == (rankText == m_SharedRankText);
            rankText.Content = CTextData.GetTextFormat("SINGLEMODE_020", OwnRank).ToUpperInvariant();
        }
        m_ClearFailRoot.Object.Active = hasTask;
        if (hasTask) m_ClearFailRoot.SetUI(Room.SingleGameMode);
        if (m_ImgWin.Active || m_ImgLose.Active)
            SoundManager.Instance?.PlayGameSE(m_ImgWin.Active ? "SE_Play_Result_Win" : "SE_Play_Result_Lose", 1f);
    }

    int OwnRank
    {
        get
        {
            if (Room.IsSingleLeagueGame) return League.GetMyTotalRankByScore();
            if (Room.Host.Judges && m_Result != eRESULT.NOTPLAY) return (int)m_Result;
            Room.SortRank();
            return Room.GetPlayerRank(Room.m_tMyPlayer.userVexaKey);
        }
    }

    void ShowScore(RoundingRecord round) => (m_RoundScoreName.TextKey, m_RoundScoreText.Content) = Room.IsMatchRule
        ? ("MATCH_LEAD", MatchModeManager.GetLeadText(round.TotalMatchHoleRecord))
        : ("HUD_SCORE", CUtil.GetParText(round.TotalScore));

    /// <summary>Until the result is visible, there is nothing to leave.</summary>
    public override void SetTouchBackButtonProcess()
    {
        if (m_RoundResultBoard.Active) uiRoundResultComplete.NextButton();
    }
}
