using System.Numerics;
using Engine;
using NetMessage;
using Plumefrolic.Server;
using pv;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Climbs a grade of ranked matches, against an opponent from the search, and takes the rewards.</summary>
sealed class MatchPlay : Scenario
{
    const int MaxMatches = 12;

    public override string Name => "match";

    public override string Summary => "ranked matches from the lobby to the next grade, then a box, a prize and the boards";

    static MatchModeManager Matches => MatchModeManager.Instance;

    static sCACHE_MATCH_INFO Own => Matches.mMatchInfo!;

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.Seconds(1f);
        pilot.Tap("MatchButton");
        StageRound.WaitForMenu<UI_MatchModeRoom>(pilot, "room");
        int played = 0;
        eMATCH_GRADE first = Own.grade;
        while (Own.grade == first)
        {
            if (++played > MaxMatches) throw new PilotFault($"After {MaxMatches} matches it is still the same grade.");
            Play(pilot, played);
        }
        OpenBox(pilot);
        TakePrize(pilot);
        Look(pilot);
        BeginSeason(pilot);
        return $"{Own.grade} after {played} matches, {Own.totalWin} won";
    }

    /// <summary>Plays the first match to its end. The others end on their first hole: one is lost, the rest are won.</summary>
    static void Play(GamePilot pilot, int number)
    {
        bool isFirst = number == 1, isLost = number == 2;
        pilot.Tap("OnClickStartBtn");
        double began = Clock.Time;
        pilot.Seconds(1f);
        if (isFirst) pilot.Picture("search");
        pilot.Until("somebody is found", static () => Matches.mMatchState == eMATCH_STATE.MATCH_STATE_READY, 12f);
        pilot.Say(
            $"{Matches.Opponent!.Name} after {Clock.Time - began:0.0} s, recorded: "
            + $"{AINPCManager.Instance.AIReplayRoundDataList.Count > 0}");
        pilot.Seconds(2f);
        if (isFirst) pilot.Picture("ready");
        pilot.Until("the match begins", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        if (isFirst) PlayOut(pilot);
        else
        {
            RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mRecords.AddSingleMatchHoleResult(1, isLost ? eRESULT.LOSE : eRESULT.WINNER);
            ((SceneMainGame)CSceneMgr.Instance.CurrentScene!).FinishRound();
        }
        Return(pilot, isFirst || isLost);
    }

    static void PlayOut(GamePilot pilot)
    {
        pilot.Picture("first-tee");
        (int Hole, string? Golfer, int Strokes) before = default;
        bool hasSeenOther = false;
        while (!IsOver())
        {
            pilot.Wait(Describe(), () => IsOver() || Turn != before, 120f);
            if (Turn == before) break;
            before = Turn;
            pilot.Say(Describe());
            if (CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, IsAutoPlaying: false })
                // players can't do this here on any hole
                CPlayerActionManager.Instance.SendNotAction(LoginData.Instance.playerID, PLAYERACTION.STARTAUTOPLAY);
            if (hasSeenOther || CPlayerManager.CurPlayerInstance() is not { m_bMyPlayer: false }) continue;
            hasSeenOther = true;
            pilot.Seconds(3f);
            pilot.Picture("rival");
        }
        pilot.Seconds(1f);
        pilot.Picture("card");
        pilot.Tap("OnClickNext");
    }

    static (int Hole, string? Golfer, int Strokes) Turn => CPlayerManager.CurPlayerInstance() is { } golfer
        ? (CEngine.Instance!.m_nRoundingIndex, golfer.m_sPlayerName, golfer.GetHoleShotCount()) : default;

    static bool IsOver() => UIWindowManager.Instance?.HoleResult is { m_ImgArrow.Active: true };

    static string Describe() => CPlayerManager.CurPlayerInstance() is not { } golfer ? "the next hole loads"
        : $"hole {CEngine.Instance!.m_nRoundingIndex}, {golfer.m_sPlayerName}, stroke {golfer.GetHoleShotCount()}: {golfer.m_eClubType}, "
            + $"{CUtil.GetDistXZ(golfer.m_sBallSourcePosition, CTerrain.Instance.GetHolePos()):0.0} m to go";

    static void Return(GamePilot pilot, bool isShown)
    {
        Newcomer.UntilPaid(pilot);
        pilot.Seconds(3f);
        eMATCH_GRADE before = Matches.mPreviousMatchInfo!.grade;
        if (isShown || before != Own.grade) pilot.Picture("result");
        Newcomer.CloseNews(pilot);
        pilot.Seconds(1f);
        pilot.Tap("NextButton");
        StageRound.WaitForMenu<UI_MatchModeRoom>(pilot, "back");
    }

    static void OpenBox(GamePilot pilot)
    {
        pilot.Tap("OnClickBoxReward");
        pilot.Seconds(1f);
        pilot.Picture("box");
        int coins = Own.matchBoxCoin;
        pilot.Touch("OnClickUpgrade", "OnClickChangeButton");
        pilot.Tap("OnClickBoxReward");
        pilot.Seconds(1f);
        pilot.Touch("OnClickMatchBoxRewardInfo");
        pilot.Tap("UI_POPUP_MATCHBOX_INFO/OnClose");
        pilot.Seconds(1f);
        pilot.Touch("OnClickOpen");
        if (Own.matchBoxCoin >= coins) throw new PilotFault("The box hasn't been opened.");
        CloseAll(pilot);
    }

    static void TakePrize(GamePilot pilot)
    {
        pilot.Tap("OnClickGrade");
        StageRound.WaitForMenu<UIProgress>(pilot, "track");
        pilot.Touch("Step");
        if (Own.gradeRewardProgress != 1) throw new PilotFault("The first prize wasn't taken.");
        CloseAll(pilot);
        pilot.Picture("taken");
        for (int i = 0; i < 2; i++) pilot.Drag(new Vector2(1000f, 430f), new Vector2(100f, 430f));
        pilot.Seconds(1f);
        pilot.Picture("way-back");
        pilot.Tap("BackLeft");
        pilot.Press(Key.Back);
        StageRound.WaitForMenu<UI_MatchModeRoom>(pilot, "room-again");
    }

    static void Look(GamePilot pilot)
    {
        pilot.Touch("OnClickRankingBtn", "OnClickLocalRanking", "OnClickPlumefrolic", "OnClickRewardInfo", "OnClickRecordInfo");
        if (Matches.m_nMyRank == 0) throw new PilotFault("The player has no place.");
        CloseAll(pilot);
        pilot.Touch("OnClickGradeRule", "CupInTab");
        CloseAll(pilot);
    }

    /// <summary>A week later, the last season is paid. The lobby shows this after the day's event board has been closed.</summary>
    static void BeginSeason(GamePilot pilot)
    {
        pilot.Touch("OnClickBooster");
        CloseAll(pilot);
        pilot.ChangeAccount(static account => account.Change<MatchStanding>(static standing =>
        {
            standing.Season = standing.Season.AddDays(-7);
            standing.Info.lastPlayTime = standing.Info.lastPlayTime.ToDateTime().AddDays(-7).DBTIMESTAMP();
        }));
        Newcomer.ReturnToLobby(pilot);
        Newcomer.TakeTrophies(pilot);
        pilot.Until("the season is closed", static () => UIWindowManager.Instance!.GetPopup<UI_MatchModePreSeasonResult>() is not null);
        pilot.Seconds(1f);
        pilot.Picture("season");
        pilot.Tap("OnClickNextPage");
        pilot.Seconds(1f);
        if (!Matches.IsStartUser()) throw new PilotFault("The new season hasn't begun.");
    }

    static void CloseAll(GamePilot pilot)
    {
        while (UIWindowManager.Instance!.MostSignificantPopup is { } popup)
        {
            popup.OnClose();
            pilot.Seconds(0.5f);
        }
    }
}
