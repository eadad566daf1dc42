using NetMessage;
using Plumefrolic.Pilot;
using pv;
using Q4;
using Q4.GAME;

namespace Plumefrolic.Tests;

/// <summary>On higher tours, several golfers play for the team.</summary>
public sealed class TourTeamTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public TourTeamTests() => pilot.EnterLobby();

    public void Dispose() => pilot.Dispose();

    static eCHAR_TYPE CurrentGolfer => CPlayerManager.CurPlayerInstance()!.mCharType;

    /// <param name="secondStrokeGolfer">The golfer who plays the second stroke.</param>
    /// <param name="nextHoleGolfer">The golfer who tees off on the second hole.</param>
    [Theory]
    [InlineData(eTOUR_GRADE.AMATEUR, eCHAR_TYPE.D01, eCHAR_TYPE.D02)]
    [InlineData(eTOUR_GRADE.SEMI_PRO, eCHAR_TYPE.D02, eCHAR_TYPE.D02)]
    public void Golfers_take_turns_as_the_tour_requires(eTOUR_GRADE grade, eCHAR_TYPE secondStrokeGolfer, eCHAR_TYPE nextHoleGolfer)
    {
        CCompetitionManager tour = CCompetitionManager.Instance;
        tour.SetCompetition(new TOUR_INFO { tourUniqueId = 1, grade = (byte)grade, tier = 3, courseId = (ushort)((int)grade * 10 + 3) },
            []);
        RoomManager.Instance.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR;
        CEngine.Instance!.StartActPlay(tour.GetPlayingStageIndex());
        WaitForAim(hole: 1);
        Assert.Equal(eCHAR_TYPE.D01, CurrentGolfer);
        List<eCHAR_TYPE> golfersByStroke = [];
        ScriptedGolfer.PlayHole(pilot, 1, _ => golfersByStroke.Add(CurrentGolfer));
        Assert.Equal(secondStrokeGolfer, golfersByStroke[1]);
        WaitForAim(hole: 2);
        Assert.Equal(nextHoleGolfer, CurrentGolfer);
    }

    [Fact]
    public void A_team_keeps_its_order_even_if_the_tour_has_changed()
    {
        CCompetitionManager.Instance.SetCompetition(
            new TOUR_INFO { tourUniqueId = 1, grade = (byte)eTOUR_GRADE.SEMI_PRO, tier = 3, courseId = 33 }, []);
        RoomManager.Instance.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR;
        CEngine.Instance!.StartActPlay(CCompetitionManager.Instance.GetPlayingStageIndex());
        WaitForAim(hole: 1);
        ScriptedGolfer.Swing(pilot);
        pilot.WaitUntil("the second golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { mCharType: eCHAR_TYPE.D02, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        pilot.Quit();
        pilot.EnterLobby();
        Assert.True(SingleRoundingSave.Instance.Load(LoginData.Instance.playerID));
        Assert.True(SingleRoundingSave.Instance.ContinueGame());
        pilot.WaitUntil("the hole is open", static () => CEngine.Instance!.IsHoleStart(), 60f);
        WaitForAim(hole: 1);
        Assert.Equal((eCHAR_TYPE.D02, 2), (CurrentGolfer, CPlayerManager.CurPlayerInstance()!.GetHoleShotCount()));
        ScriptedGolfer.Swing(pilot);
        pilot.WaitUntil("the first golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { mCharType: eCHAR_TYPE.D01, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
    }

    [Theory]
    [InlineData(eTOUR_GRADE.AMATEUR)]
    [InlineData(eTOUR_GRADE.SEMI_PRO)]
    public void Each_stroke_of_a_watched_team_shows_the_golfer_who_played_it(eTOUR_GRADE grade)
    {
        CCompetitionManager tour = CCompetitionManager.Instance;
        tour.SetCompetition(new TOUR_INFO { tourUniqueId = 1, grade = (byte)grade, tier = 3, courseId = (ushort)((int)grade * 10 + 3) },
            []);
        RoomManager.Instance.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR;
        CEngine.Instance!.StartActPlay(tour.GetPlayingStageIndex());
        List<(int, eCHAR_TYPE)> playedStrokes = [], watchedStrokes = [];
        for (int hole = 1; hole <= 2; hole++) ScriptedGolfer.PlayHole(pilot, hole, _ => playedStrokes.Add((hole, CurrentGolfer)));
        WaitForAim(hole: 3);
        CEngine.Instance.EndGame();
        pilot.WaitUntil("the lobby is back", static () => GamePilot.IsInLobby, 60f);
        Assert.True(CEngine.Instance.WatchRound(ReplayDataManager.Instance.LoadFromFile()));
        bool isFlying = false;
        pilot.WaitUntil("all strokes are seen", () =>
        {
            bool wasFlying = isFlying;
            isFlying = CPlayerManager.CurPlayerInstance() is { IsReplayPlayer: true, PlayerState: PLAYERSTATE.PS_SHOT };
            if (isFlying && !wasFlying) watchedStrokes.Add((CEngine.Instance.m_nRoundingIndex, CurrentGolfer));
            return watchedStrokes.Count == playedStrokes.Count;
        }, 400f);
        Assert.Equal(playedStrokes, watchedStrokes);
    }

    /// <summary>Otherwise, the next golfer of the team would say again that it has just closed.</summary>
    [Theory]
    [InlineData(eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR, "TOUR_END_MESSAGE")]
    [InlineData(eSINGLE_GAME_MODE.SINGLE_GAME_MODE_OPENINVITATIONAL, "INVITATIONAL_END_MESSAGE")]
    public void The_end_of_a_rounds_event_is_announced_once(eSINGLE_GAME_MODE mode, string textKey)
    {
        CCompetitionManager.Instance.SetCompetition(
            new TOUR_INFO { tourUniqueId = 1, grade = (byte)eTOUR_GRADE.SEMI_PRO, tier = 3, courseId = 33 }, []);
        OpenInvitationalManager.Instance.OnGameAnsOpenInvitationalInfo(new sGAME_ANS_OPENINVITATIONAL_INFO
        {
            info = new OPENINVITATIONAL_INFO
            {
                groupId = 1, courseId = 1, nextSeasonStartTime = new DateTime(2024, 1, 1).DBTIMESTAMP(),
                nextSeasonEndTime = new DateTime(2024, 1, 8).DBTIMESTAMP()
            },
        });
        Assert.True(CCompetitionManager.Instance.IsEndCompetition() && OpenInvitationalManager.Instance.IsOver);
        RoomManager.Instance.SingleGameMode = mode;
        CEngine.Instance!.StartActPlay(mode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR
            ? CCompetitionManager.Instance.GetPlayingStageIndex() : OpenInvitationalManager.Instance.GetPlayStage());
        pilot.WaitUntil("the player is told", () => IsNoticeShown(textKey), 60f);
        WaitForAim(hole: 1);
        pilot.WaitUntil("the message is closed", () => !IsNoticeShown(textKey));
        ScriptedGolfer.Swing(pilot);
        bool isShownAgain = false;
        pilot.WaitUntil("the next stroke is aimed", () =>
        {
            isShownAgain |= IsNoticeShown(textKey);
            return CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM } golfer && golfer.GetHoleShotCount() == 2;
        }, 60f);
        Assert.False(isShownAgain);
    }

    static bool IsNoticeShown(string textKey) => UIWindowManager.Instance!.GetInstancePopup<UI_InstanceMsg>() is { IsActive: true } toast
        && toast.m_Text.text == CTextData.GetText(textKey);

    void WaitForAim(int hole) => pilot.WaitUntil("the golfer aims",
        () => CEngine.Instance!.m_nRoundingIndex == hole && CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
}
