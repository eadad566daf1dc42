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

    static eCHAR_TYPE Playing => CPlayerManager.CurPlayerInstance()!.mCharType;

    /// <param name="second">The golfer who plays the second stroke.</param>
    /// <param name="next">The golfer who tees off on the second hole.</param>
    [Theory]
    [InlineData(eTOUR_GRADE.AMATEUR, eCHAR_TYPE.D01, eCHAR_TYPE.D02)]
    [InlineData(eTOUR_GRADE.SEMI_PRO, eCHAR_TYPE.D02, eCHAR_TYPE.D02)]
    public void Golfers_take_turns_as_the_tour_requires(eTOUR_GRADE grade, eCHAR_TYPE second, eCHAR_TYPE next)
    {
        CCompetitionManager tour = CCompetitionManager.Instance;
        tour.SetCompetition(new TOUR_INFO { tourUniqueId = 1, grade = (byte)grade, tier = 3, courseId = (ushort)((int)grade * 10 + 3) },
            []);
        RoomManager.Instance.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR;
        CEngine.Instance!.StartActPlay(tour.GetPlayingStageIndex());
        UntilAim(hole: 1);
        Assert.Equal(eCHAR_TYPE.D01, Playing);
        List<eCHAR_TYPE> turns = [];
        ScriptedGolfer.PlayHole(pilot, 1, _ => turns.Add(Playing));
        Assert.Equal(second, turns[1]);
        UntilAim(hole: 2);
        Assert.Equal(next, Playing);
    }

    [Fact]
    public void A_team_keeps_its_order_even_if_the_tour_has_changed()
    {
        CCompetitionManager.Instance.SetCompetition(
            new TOUR_INFO { tourUniqueId = 1, grade = (byte)eTOUR_GRADE.SEMI_PRO, tier = 3, courseId = 33 }, []);
        RoomManager.Instance.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR;
        CEngine.Instance!.StartActPlay(CCompetitionManager.Instance.GetPlayingStageIndex());
        UntilAim(hole: 1);
        ScriptedGolfer.Swing(pilot);
        pilot.Until("the second golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { mCharType: eCHAR_TYPE.D02, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        pilot.Quit();
        pilot.EnterLobby();
        Assert.True(SingleRoundingSave.Instance.Load(LoginData.Instance.playerID));
        Assert.True(SingleRoundingSave.Instance.ContinueGame());
        pilot.Until("the hole is open", static () => CEngine.Instance!.IsHoleStart(), 60f);
        UntilAim(hole: 1);
        Assert.Equal((eCHAR_TYPE.D02, 2), (Playing, CPlayerManager.CurPlayerInstance()!.GetHoleShotCount()));
        ScriptedGolfer.Swing(pilot);
        pilot.Until("the first golfer aims",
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
        List<(int, eCHAR_TYPE)> played = [], seen = [];
        for (int hole = 1; hole <= 2; hole++) ScriptedGolfer.PlayHole(pilot, hole, _ => played.Add((hole, Playing)));
        UntilAim(hole: 3);
        CEngine.Instance.EndGame();
        pilot.Until("the lobby is back", static () => GamePilot.IsInLobby, 60f);
        Assert.True(CEngine.Instance.WatchRound(ReplayDataManager.Instance.LoadFromFile()));
        bool flies = false;
        pilot.Until("all strokes are seen", () =>
        {
            bool before = flies;
            flies = CPlayerManager.CurPlayerInstance() is { IsReplayPlayer: true, PlayerState: PLAYERSTATE.PS_SHOT };
            if (flies && !before) seen.Add((CEngine.Instance.m_nRoundingIndex, Playing));
            return seen.Count == played.Count;
        }, 400f);
        Assert.Equal(played, seen);
    }

    /// <summary>Otherwise, the next golfer of the team would say again that it has just closed.</summary>
    [Theory]
    [InlineData(eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR, "TOUR_END_MESSAGE")]
    [InlineData(eSINGLE_GAME_MODE.SINGLE_GAME_MODE_OPENINVITATIONAL, "INVITATIONAL_END_MESSAGE")]
    public void The_end_of_a_rounds_event_is_announced_once(eSINGLE_GAME_MODE mode, string words)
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
        pilot.Until("the player is told", () => IsTold(words), 60f);
        UntilAim(hole: 1);
        pilot.Until("the message is closed", () => !IsTold(words));
        ScriptedGolfer.Swing(pilot);
        bool again = false;
        pilot.Until("the next stroke is aimed", () =>
        {
            again |= IsTold(words);
            return CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM } golfer && golfer.GetHoleShotCount() == 2;
        }, 60f);
        Assert.False(again);
    }

    static bool IsTold(string words) => UIWindowManager.Instance!.GetInstancePopup<UI_InstanceMsg>() is { IsActive: true } toast
        && toast.m_Text.text == CTextData.GetText(words);

    void UntilAim(int hole) => pilot.Until("the golfer aims",
        () => CEngine.Instance!.m_nRoundingIndex == hole && CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
}
