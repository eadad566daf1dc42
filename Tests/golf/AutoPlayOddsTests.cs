using System.Collections;
using System.Numerics;
using NetMessage;
using pv;
using Q4;

namespace Plumefrolic.Tests;

public sealed class AutoPlayOddsTests : GolferTest
{
    const int Draws = 2000;

    static AutoSimulationManager Odds => AutoSimulationManager.Instance;

    static int Count(Func<bool> succeeds) => Enumerable.Range(0, Draws).Count(_ => succeeds());

    static int Perfect(TERRAINGROUP lie, int impact, float distance, float helped = 0f) =>
        Count(() => Odds.GetShotResult(lie, impact, distance, helped, 0f) == eIMPACT_ZONE.PERFECT);

    /// <summary>What golfers are worth is seen when they play alone, too.</summary>
    [Fact]
    public void Skill_and_lie_decide_how_a_golfer_hits()
    {
        int usual = Perfect(TERRAINGROUP.TG_FAIRWAY, 1800, 150f);
        Assert.True(Perfect(TERRAINGROUP.TG_FAIRWAY, 2600, 150f) > usual * 1.2f);
        Assert.True(Perfect(TERRAINGROUP.TG_FAIRWAY, 1800, 150f, helped: 0.5f) > usual * 1.2f);
        foreach (TERRAINGROUP poor in (TERRAINGROUP[])[TERRAINGROUP.TG_BUNKER, TERRAINGROUP.TG_SWAMP])
            Assert.InRange(Perfect(poor, 1800, 150f), 1, usual * 0.8f);
        Assert.True(Count(static () => Odds.IsPuttingHoleIn(1f, Golfer)) > Count(static () => Odds.IsPuttingHoleIn(10f, Golfer)) * 2);
        Assert.True(Odds.GetPowSection(200f) > Odds.GetPowSection(201f), "a bound belongs to the section below it");
    }

    /// <summary>From six metres it is a tenth at 100 points, and no point more or less changes that much.</summary>
    [Fact]
    public void Each_point_of_putting_counts_alike()
    {
        foreach (short stat in (short[])[990, 1000, 1010])
        {
            Golfer.Stats.SetPlayerStateOverwrite(stat, stat, stat, stat, stat);
            Assert.InRange(Count(static () => Odds.IsPuttingHoleIn(6f, Golfer)), Draws * 0.07, Draws * 0.13);
        }
    }

    /// <summary>The middle of the gauge is met more often there than by chance.</summary>
    [Fact]
    public void Each_division_of_the_league_has_its_own_odds()
    {
        RoomManager.Instance.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEAGUE;
        SingleModeManager.Instance.m_data.Season.Division = 2;
        Assert.InRange(Count(static () => Odds.GetZoneRatio(eIMPACT_ZONE.PERFECT) < 0.5f), Draws * 0.56, Draws * 0.64);
    }

    /// <summary>A player who sees no way strikes towards the cup, and not as from the last place.</summary>
    [Fact]
    public void Each_shot_is_planned_from_where_the_ball_lies()
    {
        var plan = new AutoShotPlan(Golfer);
        Think();
        Strike first = plan.Strike;
        LayBall(3000f);
        Think();
        Assert.NotEqual(first, plan.Strike);

        void Think()
        {
            for (IEnumerator thinking = plan.Make(); thinking.MoveNext();) { }
        }
    }

    /// <summary>Just behind the cup, it would throw every second chip back.</summary>
    [Fact]
    public void A_golfer_that_plays_alone_does_not_count_on_a_wall()
    {
        LayBall(20f);
        Vector3 behind = Cup + BallMaths.UnitXZ(Cup - Golfer.m_sBallSourcePosition);
        StandWall("stone_wall", "Object", behind - Vector3.UnitY * 20f, 40f);
        var plan = new AutoShotPlan(Golfer);
        var trial = new AutoShotFinder(Golfer);
        for (int shot = 0; shot < 12; shot++)
        {
            for (IEnumerator thinking = plan.Make(); thinking.MoveNext();) { }
            trial.Play(plan.Strike);
            Assert.False(trial.IsThrownBack);
        }
    }

    /// <summary>The golfer has already chosen its next shot when the player takes the last one back.</summary>
    [Fact]
    public void A_stroke_that_is_taken_back_is_planned_anew()
    {
        CPlayerActionManager.Instance.SendNotAction(Golfer.mVexaID, PLAYERACTION.STARTAUTOPLAY);
        Pilot.Until("the first ball flies", static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOT, 60f);
        eCLUB_TYPE first = CPhysics.Instance.m_CShotInfo.m_eShotClubType;
        WaitForRest();
        LayBall(30f);
        Pilot.Until("the next shot is shown", static () => CameraManager.Instance.IsQuarterViewCam, 60f);
        Golfer.PlayMulligan();
        Pilot.Until("the golfer strikes again", static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOT, 60f);
        Assert.Equal(first, CPhysics.Instance.m_CShotInfo.m_eShotClubType);
    }

    /// <summary>A golfer that plays alone may reach farther, and the ball must still go where the aim is.</summary>
    [Fact]
    public void A_player_who_takes_his_golfer_back_finds_its_aim_true()
    {
        const long Homework = 202100501;
        InGameDataManager.Instance.ClubAbilities = [ItemManager.Instance.GetAbilityData(Homework)!];
        Golfer.SetAbility();
        Golfer.Reset();
        float reach = Golfer.GetClubDist();
        Golfer.AutoPlayer.IsAutoPlaying = true;
        Assert.Equal(reach + 6f, Golfer.GetClubDist(), 3);
        Target aim = Target.Instance!;
        aim.SetPosition(
            CTerrain.Instance.GetTerrainHeightPosition(Vector3.Lerp(Golfer.m_sBallSourcePosition, aim.GetFullDistPosition(), 0.8f)));
        Golfer.AutoPlayer.IsAutoPlaying = false;
        Assert.Equal(CUtil.GetDistXZ(Golfer.m_sBallSourcePosition, Target.PinPosition), Golfer.GetClubDist() * aim.m_fPinRatio, 2);
    }

    /// <summary>It tries one aim after the other.</summary>
    [Fact]
    public void The_way_of_the_ball_is_drawn_only_for_a_player_who_aims_himself()
    {
        Pilot.Step(3);
        Assert.True(CSimBall.Instance!.IsEnable());
        CPlayerActionManager.Instance.SendNotAction(Golfer.mVexaID, PLAYERACTION.STARTAUTOPLAY);
        Pilot.Until("the golfer plays alone", static () => Golfer.IsAutoPlaying);
        Pilot.Until("the ball is struck", static () =>
        {
            Assert.False(CSimBall.Instance!.IsEnable());
            return Golfer.PlayerState == PLAYERSTATE.PS_SHOT;
        }, 60f);
    }

    /// <summary>Only a found skill is saved for the player's own strokes.</summary>
    [Fact]
    public void A_player_who_hands_his_golfer_over_sees_the_shape_played_that_he_has_chosen()
    {
        Golfer.SetSkill(SKILL.LOWSHOT, observeshot: false);
        Golfer.SetSkill(SKILL.WORMHOLE, observeshot: true);
        CPlayerActionManager.Instance.SendNotAction(Golfer.mVexaID, PLAYERACTION.STARTAUTOPLAY);
        Pilot.Until("the golfer strikes", static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOT, 60f);
        Assert.Equal((SKILL.LOWSHOT, SKILL.COUNT), (Golfer.GetCurSkill(SKILLTYPE.NORMAL), Golfer.GetCurSkill(SKILLTYPE.SPECIAL)));
    }
}
