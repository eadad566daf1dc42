using System.Numerics;
using Engine;
using NetMessage;
using Plumefrolic.Server;
using pv;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Climbs a grade of ranked matches, against an opponent from the search, and takes the rewards.</summary>
sealed class MatchGradeClimb : Scenario
{
    const int MaxMatches = 12;

    public override string Name => "match";

    public override string Summary => "ranked matches from the lobby to the next grade, then a box, a prize and the boards";

    static MatchModeManager Matches => MatchModeManager.Instance;

    static sCACHE_MATCH_INFO OwnMatchInfo => Matches.mMatchInfo!;

    public override string Run(GamePilot pilot)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.WaitSeconds(1f);
        pilot.Tap("MatchButton");
        TaskRound.WaitForMenu<UI_MatchModeRoom>(pilot, "room");
        int matchCount = 0;
        eMATCH_GRADE firstGrade = OwnMatchInfo.grade;
        while (OwnMatchInfo.grade == firstGrade)
        {
            if (++matchCount > MaxMatches) throw new PilotException($"After {MaxMatches} matches it is still the same grade.");
            PlayMatch(pilot, matchCount);
        }
        OpenBox(pilot);
        TakeGradeReward(pilot);
        VisitInfoWindows(pilot);
        StartNewSeason(pilot);
        return $"{OwnMatchInfo.grade} after {matchCount} matches, {OwnMatchInfo.totalWin} won";
    }

    /// <summary>Plays the first match to its end. The others end on their first hole: one is lost, the rest are won.</summary>
    static void PlayMatch(GamePilot pilot, int number)
    {
        bool isFirst = number == 1, isLost = number == 2;
        pilot.Tap("OnClickStartBtn");
        double startTime = Clock.Time;
        pilot.WaitSeconds(1f);
        if (isFirst) pilot.TakePicture("search");
        pilot.WaitUntil("somebody is found", static () => Matches.mMatchState == eMATCH_STATE.MATCH_STATE_READY, 12f);
        pilot.Print(
            $"{Matches.Opponent!.Name} after {Clock.Time - startTime:0.0} s, recorded: "
            + $"{AINPCManager.Instance.AIReplayRoundDataList.Count > 0}");
        pilot.WaitSeconds(2f);
        if (isFirst) pilot.TakePicture("ready");
        pilot.WaitUntil("the match begins", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        if (isFirst) PlayToTheEnd(pilot);
        else
        {
            RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mRecords.AddSingleMatchHoleResult(1, isLost ? eRESULT.LOSE : eRESULT.WINNER);
            ((SceneMainGame)CSceneMgr.Instance.CurrentScene!).FinishRound();
        }
        ReturnToRoom(pilot, isFirst || isLost);
    }

    static void PlayToTheEnd(GamePilot pilot)
    {
        pilot.TakePicture("first-tee");
        (int Hole, string? Golfer, int Strokes) lastTurn = default;
        bool hasSeenOther = false;
        while (!IsOver())
        {
            pilot.WaitSilently(Describe(), () => IsOver() || CurrentTurn != lastTurn, 120f);
            if (CurrentTurn == lastTurn) break;
            lastTurn = CurrentTurn;
            pilot.Print(Describe());
            if (CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, IsAutoPlaying: false })
                // players can't do this here on any hole
                CPlayerActionManager.Instance.SendNotAction(LoginData.Instance.playerID, PLAYERACTION.STARTAUTOPLAY);
            if (hasSeenOther || CPlayerManager.CurPlayerInstance() is not { m_bMyPlayer: false }) continue;
            hasSeenOther = true;
            pilot.WaitSeconds(3f);
            pilot.TakePicture("rival");
        }
        pilot.WaitSeconds(1f);
        pilot.TakePicture("card");
        pilot.Tap("OnClickNext");
    }

    static (int Hole, string? Golfer, int Strokes) CurrentTurn => CPlayerManager.CurPlayerInstance() is { } golfer
        ? (CEngine.Instance!.m_nRoundingIndex, golfer.m_sPlayerName, golfer.GetHoleShotCount()) : default;

    static bool IsOver() => UIWindowManager.Instance?.HoleResult is { m_ImgArrow.Active: true };

    static string Describe() => CPlayerManager.CurPlayerInstance() is not { } golfer ? "the next hole loads"
        : $"hole {CEngine.Instance!.m_nRoundingIndex}, {golfer.m_sPlayerName}, stroke {golfer.GetHoleShotCount()}: {golfer.m_eClubType}, "
            + $"{CUtil.GetDistXZ(golfer.m_sBallSourcePosition, CTerrain.Instance.GetHolePos()):0.0} m to go";

    static void ReturnToRoom(GamePilot pilot, bool takesPicture)
    {
        CommonSteps.WaitForPay(pilot);
        pilot.WaitSeconds(3f);
        eMATCH_GRADE gradeBefore = Matches.mPreviousMatchInfo!.grade;
        if (takesPicture || gradeBefore != OwnMatchInfo.grade) pilot.TakePicture("result");
        CommonSteps.CloseNewsPopups(pilot);
        pilot.WaitSeconds(1f);
        pilot.Tap("NextButton");
        TaskRound.WaitForMenu<UI_MatchModeRoom>(pilot, "back");
    }

    static void OpenBox(GamePilot pilot)
    {
        pilot.Tap("OnClickBoxReward");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("box");
        int coins = OwnMatchInfo.matchBoxCoin;
        pilot.TapInTurn("OnClickUpgrade", "OnClickChangeButton");
        pilot.Tap("OnClickBoxReward");
        pilot.WaitSeconds(1f);
        pilot.TapInTurn("OnClickMatchBoxRewardInfo");
        pilot.Tap("UI_POPUP_MATCHBOX_INFO/OnClose");
        pilot.WaitSeconds(1f);
        pilot.TapInTurn("OnClickOpen");
        if (OwnMatchInfo.matchBoxCoin >= coins) throw new PilotException("The box hasn't been opened.");
        ClosePopups(pilot);
    }

    static void TakeGradeReward(GamePilot pilot)
    {
        pilot.Tap("OnClickGrade");
        TaskRound.WaitForMenu<UIProgress>(pilot, "track");
        pilot.TapInTurn("Step");
        if (OwnMatchInfo.gradeRewardProgress != 1) throw new PilotException("The first prize wasn't taken.");
        ClosePopups(pilot);
        pilot.TakePicture("taken");
        for (int i = 0; i < 2; i++) pilot.Drag(new Vector2(1000f, 430f), new Vector2(100f, 430f));
        pilot.WaitSeconds(1f);
        pilot.TakePicture("way-back");
        pilot.Tap("BackLeft");
        pilot.Press(Key.Back);
        TaskRound.WaitForMenu<UI_MatchModeRoom>(pilot, "room-again");
    }

    static void VisitInfoWindows(GamePilot pilot)
    {
        pilot.TapInTurn("OnClickRankingBtn", "OnClickLocalRanking", "OnClickPlumefrolic", "OnClickRewardInfo", "OnClickRecordInfo");
        if (Matches.m_nMyRank == 0) throw new PilotException("The player has no place.");
        ClosePopups(pilot);
        pilot.TapInTurn("OnClickGradeRule", "CupInTab");
        ClosePopups(pilot);
    }

    /// <summary>A week later, the last season is paid. The lobby shows this after the day's event board has been closed.</summary>
    static void StartNewSeason(GamePilot pilot)
    {
        pilot.TapInTurn("OnClickBooster");
        ClosePopups(pilot);
        pilot.ChangeAccount(static account => account.Change<MatchStanding>(static standing =>
        {
            standing.Season = standing.Season.AddDays(-7);
            standing.Info.lastPlayTime = standing.Info.lastPlayTime.ToDateTime().AddDays(-7).DBTIMESTAMP();
        }));
        CommonSteps.ReturnToLobby(pilot);
        pilot.WaitUntil("the lobby shows its news", static () =>
            UIWindowManager.Instance!.MostSignificantPopup is UI_PridePopup or UI_MatchModePreSeasonResult);
        CommonSteps.CloseTrophies(pilot); // the server's answers decide whether they come first
        pilot.WaitUntil("the season is closed", static () => UIWindowManager.Instance!.GetPopup<UI_MatchModePreSeasonResult>() is not null);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("season");
        pilot.Tap("OnClickNextPage");
        pilot.WaitSeconds(1f);
        if (!Matches.IsStartUser()) throw new PilotException("The new season hasn't begun.");
    }

    static void ClosePopups(GamePilot pilot)
    {
        while (UIWindowManager.Instance!.MostSignificantPopup is { } popup)
        {
            popup.OnClose();
            pilot.WaitSeconds(0.5f);
        }
    }
}
