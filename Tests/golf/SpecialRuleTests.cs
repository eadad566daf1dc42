using NetMessage;
using pv;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>Rounds in which something is different.</summary>
public sealed class SpecialRuleTests : GolferTest
{
    static void Rule(eSPECIAL_RULE_CATEGORY category, int about, eSPECIAL_RULE_TIMING timing = eSPECIAL_RULE_TIMING.NONE) =>
        InGameSpecialRuleManager.Instance.AddSetSpecialRule(new() { ruleType = category, timing = timing, ruleInfoIndex = [about] });

    [Fact]
    public void A_stroke_may_end_the_wind_bring_a_skill_and_shape_the_next_one()
    {
        CTerrain.Instance.SetWind(5, 90);
        Rule(eSPECIAL_RULE_CATEGORY.WIND, (int)SPECIAL_RULE_WIND_UNIT.NO_WIND);
        Rule(eSPECIAL_RULE_CATEGORY.GET, (int)SKILL.TORNADO, eSPECIAL_RULE_TIMING.SHOT);
        Rule(eSPECIAL_RULE_CATEGORY.ONLY_ACTIVITY, (int)SKILL.LOWSHOT);
        Swing();
        WaitForRest();
        Assert.Equal((0f, 90f), (CTerrain.Instance.m_fCurWindSpeed, CTerrain.Instance.m_fCurWindAngle));
        Assert.Equal([SKILL.TORNADO], RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mSpecialSkills);
        Assert.Equal(SKILL.LOWSHOT, Golfer.GetCurSkill(SKILLTYPE.NORMAL));
    }
}
