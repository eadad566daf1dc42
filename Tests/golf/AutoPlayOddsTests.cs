using System.Collections;
using System.Numerics;
using NetMessage;
using pv;
using Q4;

namespace Plumefrolic.Tests;

public sealed class AutoPlayOddsTests : GolferTest
{
    const int TrialCount = 2000;

    static AutoSimulationManager Odds => AutoSimulationManager.Instance;

    static int CountSuccesses(Func<bool> succeeds) => Enumerable.Range(0, TrialCount).Count(_ => succeeds());

    static int CountPerfectShots(TERRAINGROUP lie, int impact, float distance, float bonus = 0f) =>
        CountSuccesses(() => Odds.GetShotResult(lie, impact, distance, bonus, 0f) == eIMPACT_ZONE.PERFECT);

    /// <summary>A golfer's abilities also count when it plays automatically.</summary>
    [Fact]
    public void Skill_and_lie_decide_how_a_golfer_hits()
    {
        int usualCount = CountPerfectShots(TERRAINGROUP.TG_FAIRWAY, 1800, 150f);
        Assert.True(CountPerfectShots(TERRAINGROUP.TG_FAIRWAY, 2600, 150f) > usualCount * 1.2f);
        Assert.True(CountPerfectShots(TERRAINGROUP.TG_FAIRWAY, 1800, 150f, bonus: 0.5f) > usualCount * 1.2f);
        foreach (TERRAINGROUP poorLie in (TERRAINGROUP[])[TERRAINGROUP.TG_BUNKER, TERRAINGROUP.TG_SWAMP])
            Assert.InRange(CountPerfectShots(poorLie, 1800, 150f), 1, usualCount * 0.8f);
        Assert.True(CountSuccesses(static () => Odds.IsPuttingHoleIn(1f, Golfer)) > CountSuccesses(static () => Odds.IsPuttingHoleIn(10f,
            Golfer)) * 2);
        Assert.True(Odds.GetPowSection(200f) > Odds.GetPowSection(201f), "a bound belongs to the section below it");
    }

    /// <summary>From six metres, the chance is one in ten at 100 points, and a single point must not change that much.</summary>
    [Fact]
    public void Each_putting_point_counts_equally()
    {
        foreach (short stat in (short[])[990, 1000, 1010])
        {
            Golfer.Stats.SetPlayerStateOverwrite(stat, stat, stat, stat, stat);
            Assert.InRange(CountSuccesses(static () => Odds.IsPuttingHoleIn(6f, Golfer)), TrialCount * 0.07, TrialCount * 0.13);
        }
    }

    /// <summary>In the second division, the inner half of the perfect zone is hit more often than by chance.</summary>
    [Fact]
    public void Each_league_division_has_its_own_odds()
    {
        RoomManager.Instance.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEAGUE;
        SingleModeManager.Instance.m_data.Season.Division = 2;
        Assert.InRange(CountSuccesses(static () => Odds.GetZoneRatio(eIMPACT_ZONE.PERFECT) < 0.5f), TrialCount * 0.56, TrialCount * 0.64);
    }

    /// <summary>If no plan is found, the golfer strikes towards the cup, and doesn't repeat the plan for the last place.</summary>
    [Fact]
    public void Each_shot_is_planned_from_the_balls_lie()
    {
        var plan = new AutoShotPlan(Golfer);
        MakePlan();
        Strike firstStrike = plan.Strike;
        PlaceBall(3000f);
        MakePlan();
        Assert.NotEqual(firstStrike, plan.Strike);

        void MakePlan()
        {
            for (IEnumerator planning = plan.PlanShot(); planning.MoveNext();) { }
        }
    }

    /// <summary>A wall just behind the cup would throw back every second chip.</summary>
    [Fact]
    public void An_autoplaying_golfer_does_not_rely_on_a_wall()
    {
        PlaceBall(20f);
        Vector3 wallFoot = Cup + BallMaths.UnitXZ(Cup - Golfer.m_sBallSourcePosition);
        AddWall("stone_wall", "Object", wallFoot - Vector3.UnitY * 20f, 40f);
        var plan = new AutoShotPlan(Golfer);
        var finder = new AutoShotFinder(Golfer);
        for (int shot = 0; shot < 12; shot++)
        {
            for (IEnumerator planning = plan.PlanShot(); planning.MoveNext();) { }
            finder.Play(plan.Strike);
            Assert.False(finder.HasBouncedBack);
        }
    }

    /// <summary>The golfer has already chosen its next shot when the player takes the last one back.</summary>
    [Fact]
    public void A_stroke_taken_back_is_planned_again()
    {
        CPlayerActionManager.Instance.SendNotAction(Golfer.mVexaID, PLAYERACTION.STARTAUTOPLAY);
        Pilot.WaitUntil("the first ball flies", static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOT, 60f);
        eCLUB_TYPE firstClub = CPhysics.Instance.m_CShotInfo.m_eShotClubType;
        WaitForRest();
        PlaceBall(30f);
        Pilot.WaitUntil("the next shot is shown", static () => CameraManager.Instance.IsQuarterViewCam, 60f);
        Golfer.PlayMulligan();
        Pilot.WaitUntil("the golfer strikes again", static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOT, 60f);
        Assert.Equal(firstClub, CPhysics.Instance.m_CShotInfo.m_eShotClubType);
    }

    /// <summary>A golfer that plays automatically may reach farther, and the ball must still go where the aim is.</summary>
    [Fact]
    public void A_player_who_ends_autoplay_finds_the_aim_accurate()
    {
        const long HomeworkAbility = 202100501;
        InGameDataManager.Instance.ClubAbilities = [ItemManager.Instance.GetAbilityData(HomeworkAbility)!];
        Golfer.SetAbility();
        Golfer.Reset();
        float reach = Golfer.GetClubDist();
        Golfer.AutoPlayer.IsAutoPlaying = true;
        Assert.Equal(reach + 6f, Golfer.GetClubDist(), 3);
        Target aim = Target.Instance!;
        aim.SetPosition(
            CTerrain.Instance.GetTerrainHeightPosition(Vector3.Lerp(Golfer.m_sBallSourcePosition, aim.GetFullDistPosition(), 0.8f)));
        Golfer.AutoPlayer.IsAutoPlaying = false;
        Assert.Equal(CUtil.GetDistXZ(Golfer.m_sBallSourcePosition, Target.AimPosition), Golfer.GetClubDist() * aim.m_fPinRatio, 2);
    }

    /// <summary>A golfer that plays automatically tries one aim after the other.</summary>
    [Fact]
    public void The_balls_path_is_drawn_only_for_a_player_who_aims_himself()
    {
        Pilot.Step(3);
        Assert.True(CSimBall.Instance!.IsEnable());
        CPlayerActionManager.Instance.SendNotAction(Golfer.mVexaID, PLAYERACTION.STARTAUTOPLAY);
        Pilot.WaitUntil("the golfer plays automatically", static () => Golfer.IsAutoPlaying);
        Pilot.WaitUntil("the ball is struck", static () =>
        {
            Assert.False(CSimBall.Instance!.IsEnable());
            return Golfer.PlayerState == PLAYERSTATE.PS_SHOT;
        }, 60f);
    }

    /// <summary>Only a skill found on the course is saved for the player's own strokes.</summary>
    [Fact]
    public void Autoplay_uses_the_shot_shape_the_player_chose()
    {
        Golfer.SetSkill(SKILL.LOWSHOT, observeshot: false);
        Golfer.SetSkill(SKILL.WORMHOLE, observeshot: true);
        CPlayerActionManager.Instance.SendNotAction(Golfer.mVexaID, PLAYERACTION.STARTAUTOPLAY);
        Pilot.WaitUntil("the golfer strikes", static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOT, 60f);
        Assert.Equal((SKILL.LOWSHOT, SKILL.COUNT), (Golfer.GetCurSkill(SKILLTYPE.NORMAL), Golfer.GetCurSkill(SKILLTYPE.SPECIAL)));
    }
}
