/*
 * Plays near-pin rounds with the golfer and pilot inherited from GolferTest and checks strokes,
 * camera, cup effect and season rules. The tests write rule, mode and season data straight into
 * singletons such as RoomManager and MinigameManager, then act and let the pilot run until a
 * golfer state is reached. Where the rule must hold from the round's first moment, the inherited
 * round is ended and a new one started from the lobby. Otherwise the running round is switched
 * over.
 */
using System.Numerics;
using NetMessage;
using Plumefrolic.Pilot;
using pv;

namespace Plumefrolic.Tests;

public sealed class NearPinTests : GolferTest
{
    [Fact]
    public void Three_balls_are_played_from_the_same_place()
    {
        // The rule is switched in the round that is already running, before the first ball, so
        // each distance is recorded under it.
        RoomManager.Instance.m_GameRuleType = eGAME_RULE.NEARPIN;
        MinigameManager game = MinigameManager.Instance;
        Vector3 tee = Golfer.m_sBallSourcePosition;
        for (int shot = 0; shot < MinigameManager.MINIGAME_TOTAL_SHOT_COUNT; shot++)
        {
            // Before its stroke, a shot's distance reads -1. Comparing the tee as well proves that
            // the last ball did not move the starting place.
            Assert.Equal((tee, -1f), (Golfer.m_sBallSourcePosition, game.GetRemainDistanceListAsShotNumber(shot)));
            Swing();
            Pilot.WaitUntil("the ball is judged", static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOTEND, 60f);
            Assert.InRange(game.GetRemainDistanceListAsShotNumber(shot), 20f, 250f);
            bool isOver = shot == MinigameManager.MINIGAME_TOTAL_SHOT_COUNT - 1;
            Assert.Equal(!isOver, UIWindowManager.Instance!.InGame!.GetGameUI<UIAutoPlayControl>()!.IsActive);
            // After one shot the sum equals that shot's distance; with later shots it would hold
            // more than one.
            if (shot == 0) Assert.Equal(game.TotalDistanceSoFar, game.GetRemainDistanceListAsShotNumber(shot)); // both are on the screen
            // PS_AIM follows the earlier balls. After the last one the golfer goes on to some
            // state beyond PS_SHOTEND.
            Pilot.WaitUntil("the game continues", static () => Golfer.PlayerState is PLAYERSTATE.PS_AIM or > PLAYERSTATE.PS_SHOTEND, 10f);
        }
        Assert.Equal(3, RoomManager.Instance.MakeSingleGameResult().scoreInfo.perfectShotCnt);
        Pilot.WaitUntil("the round is over", static () => GamePilot.IsInLobby);
        Assert.Empty(Pilot.Errors);
    }

    /// <summary>Only the way to the pin counts there, and the golfer's greeting would hide it.</summary>
    [Theory]
    [InlineData(eGAME_RULE.STROKE, false)]
    [InlineData(eGAME_RULE.NEARPIN, true)]
    public void The_near_pin_game_shows_no_arrival_before_the_first_ball(eGAME_RULE rule, bool isHoleShown)
    {
        CEngine.Instance!.EndGame();
        Pilot.WaitUntil("the round is over", static () => GamePilot.IsInLobby);
        CEngine.Instance.StartGuestPlay(eCHAR_TYPE.D01, 1010, 1, rule: rule);
        Pilot.WaitUntil("the hole is shown", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_INTRO }, 60f);
        // The condition below runs repeatedly, so this keeps the last distance measured during
        // PS_INTRO. Under 0.5 means that the camera finished its way to the start position.
        float distanceToStart = 0f;
        Pilot.WaitUntil("the golfer aims", () =>
        {
            if (Golfer.PlayerState == PLAYERSTATE.PS_INTRO)
                distanceToStart = Vector3.Distance(Q4.CameraManager.Instance.m_sCurPos, Q4.CameraManager.GetStartPosition());
            return Golfer.PlayerState == PLAYERSTATE.PS_AIM;
        }, 60f);
        Assert.Equal(isHoleShown, distanceToStart < 0.5f);
    }

    /// <summary>Otherwise, only a number would announce the best possible ball.</summary>
    [Fact]
    public void A_ball_that_drops_lights_up_the_cup()
    {
        RoomManager.Instance.m_GameRuleType = eGAME_RULE.NEARPIN;
        PlaceBall(0.5f);
        Swing();
        Pilot.WaitUntil("the cup lights up", static () => CEffectManager.Instance!.IsPlaying(INGAMEEFFECT.IGE_HOLE_ALBATROSS), 30f);
        Pilot.WaitUntil("the game continues", static () => Golfer.PlayerState == PLAYERSTATE.PS_AIM, 30f);
        Assert.False(CEffectManager.Instance!.IsPlaying(INGAMEEFFECT.IGE_HOLE_ALBATROSS));
    }

    [Theory]
    [InlineData(30111u, SKILL.BLACKHOLE)]
    [InlineData(1010u, SKILL.TORNADO)]
    public void A_round_keeps_its_skill_when_the_next_season_begins_meanwhile(uint stage, SKILL skill)
    {
        RoomManager.Instance.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_MINIGAME;
        Assert.True(CTerrain.Instance.StartStage(stage, 1));
        // Both stages get the same ruleId afterwards, yet expect different skills, so the stage
        // that was started must decide.
        MinigameManager.Instance.m_minigameInfo = new MINI_GAME_INFO { ruleId = 2 };
        Assert.Equal(skill, MinigameManager.Instance.GetFieldSkillByCurrentGameMode(Golfer));
    }

    [Fact]
    public void A_skill_required_by_the_season_is_selected_for_the_first_ball_too()
    {
        CEngine.Instance!.EndGame();
        Pilot.WaitUntil("the round is over", static () => GamePilot.IsInLobby);
        MinigameManager.Instance.m_minigameInfo = new MINI_GAME_INFO { ruleId = 2 };
        MinigameRule rule = MinigameManager.Instance.GetCurrentMinigameRule()!;
        rule.invokeSkillByForce = true;
        CEngine.Instance.StartGuestPlay(eCHAR_TYPE.D01, 1010, 1, rule: eGAME_RULE.NEARPIN);
        RoomManager.Instance.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_MINIGAME;
        Pilot.WaitUntil("the golfer aims", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        // Reset before the assertion, so that a failing assertion does not leave the shared rule
        // object forced.
        rule.invokeSkillByForce = false;
        Assert.True(Golfer.IsSkillUse(rule.skillType));
    }

    /// <summary>Otherwise, a player could get a better one by leaving the round and coming back.</summary>
    [Fact]
    public void A_league_ball_keeps_its_skill_after_a_break()
    {
        (RoomManager.Instance.SingleGameMode, RoomManager.Instance.m_GameRuleType) =
            (eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEAGUE, eGAME_RULE.NEARPIN);
        // Twenty calls must agree; a skill drawn anew at each call would give several distinct
        // values.
        Assert.Single(Enumerable.Range(0, 20).Select(static _ => MinigameManager.Instance.GetFieldSkillByCurrentGameMode(Golfer))
            .Distinct());
    }

    /// <summary>The gear menus use the same stats.</summary>
    [Fact]
    public void A_seasons_rules_apply_only_while_its_balls_are_played()
    {
        RoomManager.Instance.m_GameRuleType = eGAME_RULE.NEARPIN;
        Assert.True(CTerrain.Instance.StartStage(30111, 1));
        // The same stat of 4000 yields 250 during the season's round and 400 after EndGame.
        Assert.Equal(250f, CGauge.GetPowerStatFactor(4000, adjustFactor: false));
        CEngine.Instance!.EndGame();
        Pilot.WaitUntil("the round is over", static () => GamePilot.IsInLobby);
        Assert.Equal(400f, CGauge.GetPowerStatFactor(4000, adjustFactor: false));
    }
}
