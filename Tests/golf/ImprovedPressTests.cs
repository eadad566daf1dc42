using Engine;
using NetMessage;
using pv;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>A golfer with much more precision than power sometimes turns a good press into a nice one.</summary>
public sealed class ImprovedPressTests : GolferTest
{
    public ImprovedPressTests()
    {
        Golfer.Stats.SetPlayerStateOverwrite(1500, 3000, 1500, 1500, 1500);
        Golfer.Reset();
    }

    /// <summary>A random source whose first draw for the step from good to nice succeeds, or fails.</summary>
    static RandomSource FindRandomSource(bool isLucky)
    {
        for (ulong seed = 0; ; seed++)
        {
            var random = new RandomSource(seed);
            random.Range(0, 100);
            if (random.Range(0, 100) < 20 == isLucky) return new RandomSource(seed);
        }
    }

    void Press(bool isLucky)
    {
        Golfer.ShotButtonAction();
        Pilot.WaitUntil("the cursor comes back", static () => CGauge.Instance.IsGaugeShotAble());
        CGauge.Instance.ChangeCursorTime(eIMPACT_ZONE.GOOD, 0.5f, left: true);
        RandomSource.Shared = FindRandomSource(isLucky);
        Golfer.ShotButtonAction();
    }

    [Fact]
    public void Luck_improves_the_press_before_the_swing()
    {
        Press(isLucky: true);
        Assert.Equal(PLAYERSTATE.PS_CRUSH, Golfer.PlayerState);
        Pilot.WaitSeconds(1.5f);
        Assert.Equal(PLAYERSTATE.PS_CRUSH, Golfer.PlayerState);
        Pilot.WaitUntil("the swing begins", static () => Golfer.PlayerState == PLAYERSTATE.PS_REPLAYSWING, 1f);
        CShotInfo shot = CPhysics.Instance.m_CShotInfo;
        Assert.Equal((eIMPACT_ZONE.NICE, eIMPACT_ZONE.GOOD), (shot.m_eShotImpactZone, shot.m_eShotOriImpactZone));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_source_of_an_improved_press_is_named_if_its_table_says_so(bool isNamed)
    {
        PowerGapData gap = Golfer.Abilities.PowerGapDatas.First(
            static gap => gap.m_sPowerGapAbilityList.Any(static ability => ability.m_eCrushImpactZone == eIMPACT_ZONE.NICE));
        PowerGapAbilityData ability = gap.m_sPowerGapAbilityList.First(static ability => ability.m_eCrushImpactZone == eIMPACT_ZONE.NICE);
        ability.ingame_notice = isNamed;
        // only the second one has helped
        gap.m_sPowerGapAbilityList = [new PowerGapAbilityData { m_eCrushImpactZone = eIMPACT_ZONE.NICE, ingame_notice = true }, ability];
        Press(isLucky: true);
        Assert.Equal(isNamed ? [ability] : [], Golfer.Abilities.GetInvokedAbilities(INVOKEABILITYTYPE.IMPACT));
    }

    /// <summary>A stroke that is played automatically counts for no mission, and strays farther.</summary>
    [Fact]
    public void An_improved_press_stays_the_players()
    {
        Press(isLucky: true);
        UIWindowManager.Instance!.InGame!.GetGameUI<UIAutoPlayControl>()!.OnClickAutoPlay();
        Pilot.WaitUntil("the ball flies", static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOT);
        Assert.False(RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mRecords.WasLastStrokeAutomatic);
        Assert.False(Golfer.IsAutoPlaying);
    }

    [Fact]
    public void The_press_counts_unchanged_without_luck()
    {
        Press(isLucky: false);
        Assert.Equal(PLAYERSTATE.PS_REPLAYSWING, Golfer.PlayerState);
        Assert.Equal(eIMPACT_ZONE.GOOD, CPhysics.Instance.m_CShotInfo.m_eShotImpactZone);
    }
}
