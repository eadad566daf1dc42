/*
 * Checks when a caddie's wish counts as fulfilled, and when it is inactive or dropped. Most tests
 * first give the CaddieMissionManager a wish, a hole and a rule, then report an event directly,
 * hand over a shot result or let the golfer swing, and at last read the count or the cleared
 * state. The manager is a singleton, so the wish has to be set before the event that should count.
 */
using NetMessage;
using Q4;
using Q4.GAME;

namespace Plumefrolic.Tests;

public sealed class CaddieMissionTests : GolferTest
{
    const int FindSkillMission = 2, TwoQuickShotsMission = 5, PerfectShotMission = 6, NearCupMission = 7;

    static CaddieMissionManager Missions => CaddieMissionManager.Instance;

    [Fact]
    public void Only_the_caddies_wish_counts_and_only_on_its_hole()
    {
        Missions.SetCaddieMission(TwoQuickShotsMission, hole: 2, ruleId: 1);
        // A value of 5 would be quick enough, but this wish is for hole 2 while hole 1 is played.
        Missions.IncreaseCaddieMissionCount(eCADDIE_MISSION.TIME, 5);
        Assert.Equal(0, Missions.m_nCaddieMissionCount);

        Missions.SetCaddieMission(TwoQuickShotsMission, hole: 1, ruleId: 1);
        // The rows run in order against one wish, so the counts build up: another kind of event
        // and 13 seconds add nothing, 12 just counts, and a third quick stroke can't raise the
        // count above 2.
        foreach ((eCADDIE_MISSION mission, int value, int count) in ((eCADDIE_MISSION, int, int)[])
            [
                (eCADDIE_MISSION.PAR, 0, 0), (eCADDIE_MISSION.TIME, 13, 0), (eCADDIE_MISSION.TIME, 12, 1), (eCADDIE_MISSION.TIME, 3, 2),
                (eCADDIE_MISSION.TIME, 3, 2),
            ])
        {
            Missions.IncreaseCaddieMissionCount(mission, value);
            Assert.Equal(count, Missions.m_nCaddieMissionCount);
        }
    }

    [Fact]
    public void A_perfect_shot_fulfils_the_wish_for_one()
    {
        Missions.SetCaddieMission(PerfectShotMission, hole: 1, ruleId: 1);
        Pilot.Step(2);
        Swing();
        WaitForRest();
        Assert.True(Missions.IsCaddieMissionClear());
    }

    /// <summary>A stroke that is shown again after a break is reported in the same way.</summary>
    [Fact]
    public void A_quick_stroke_depends_on_its_player_not_on_the_balls_flight()
    {
        Missions.SetCaddieMission(TwoQuickShotsMission, hole: 1, ruleId: 1);
        Pilot.Step(2);
        Swing();
        WaitForRest();
        Assert.Equal(1, Missions.m_nCaddieMissionCount);
        ((IShotListener)Missions).OnShot(Golfer, Golfer.Result);
        // The same result is handed over a second time. The wish still has room for another
        // stroke, so a count of 1 shows that the repeat was ignored.
        Assert.Equal(1, Missions.m_nCaddieMissionCount);
    }

    [Fact]
    public void A_ball_in_the_cup_counts_as_closest()
    {
        // The notice below gives no distance and only says that the ball ended in the hole, which
        // must be enough.
        Missions.SetCaddieMission(NearCupMission, hole: 1, ruleId: 1);
        ((IShotListener)Missions).OnShot(Golfer, new ShotResult
        {
            Notice = new sGAME_NOT_GAME_SHOT2 { shotInfo = new SHOT_INFO_EX { endAreaType = (sbyte)eTERRAIN_TYPE.HOLE } },
            Record = new ShotRecord(), Par = 4, StrokeCount = 2,
        });
        Assert.True(Missions.IsCaddieMissionClear());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void No_wish_asks_for_a_skill_where_there_is_none(int boxCount)
    {
        Missions.SetCaddieMission(FindSkillMission, hole: 1, ruleId: 1);
        // The boxes are placed after the wish is set, so it is the placing that must leave the
        // wish inactive when there are none.
        CTerrain.Instance.SetSkillFieldEventSetting(boxCount, 0);
        CTerrain.Instance.SetSkillFieldEvent(Golfer, isHoleStart: true);
        Assert.Equal(boxCount > 0, Missions.IsCaddieMissionActive());
    }

    [Fact]
    public void A_mission_counts_without_a_caddie_too()
    {
        Missions.SetCaddieMission(PerfectShotMission, hole: 1, ruleId: 1);
        UI_InGameCaddieMission missionPanel = UIWindowManager.Instance!.InGame!.UiCaddieMission!;
        missionPanel.IsActive = true;
        Assert.True(missionPanel.IsActive);
        Golfer.m_CPet!.LoadPet(eCADDIE_TYPE.MAX, bigPet: false, 0, 0, 0, 0, 0, 0);
        // The panel is read back after being switched on, because its setter could refuse. It must
        // accept with the first caddie and again after the change to MAX.
        missionPanel.IsActive = true;
        Assert.True(missionPanel.IsActive);
        Pilot.Step(2);
        Swing();
        WaitForRest();
        Assert.True(Missions.IsCaddieMissionClear());
    }

    [Fact]
    public void A_quick_stroke_counts_even_in_the_short_turn_after_a_lost_one()
    {
        NetPlayer participant = Golfer.GetNetPlayer()!;
        // The flag is on while the start of the turn is set and off when the time is read, so the
        // seconds used must not be worked out from its latest value. The start lies 5 seconds
        // back, hence the lower bound.
        participant.IsPenaltyStroke = true;
        Golfer.TurnStartTime = (TimeManager.Instance.GetCurrentTime() - TimeSpan.FromSeconds(5)).DBTIMESTAMP();
        participant.IsPenaltyStroke = false; // as soon as the ball is struck
        Assert.InRange(Golfer.TurnTime.SecondsUsed, 5, 25);
    }

    [Fact]
    public void An_interrupted_matchs_wish_does_not_affect_the_next_round()
    {
        Missions.SetCaddieMission(PerfectShotMission, hole: 1, ruleId: 1);
        // The manager outlives the round, so a wish left in it would go on counting in the next
        // one.
        CEngine.Instance!.ClearCurrentRound(); // as when the server is lost
        Assert.Null(Missions.m_sCaddieMission);
    }
}
