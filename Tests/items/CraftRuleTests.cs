using System.Globalization;
using NetMessage;
using static NetMessage.eWORKSHOP_CONDITION;

namespace Plumefrolic.Tests;

/// <summary>What recipes take, and how often they can be made. Game and server use the same rules.</summary>
public sealed class CraftRuleTests
{
    static CraftPiece CreateGear(short power, int rank, int enchant = 0) =>
        new(eITEM_TYPE.GEAR, 1, rank, 0) { Stats = [power, 0, 0, 0, 0], Enchant = enchant };

    static CraftRequirement CreateGear(int index, eWORKSHOP_CONDITION condition, int value) =>
        new(index, eITEM_TYPE.GEAR, condition, value);

    [Fact]
    public void Consecutive_rows_are_alternatives_and_all_others_must_hold()
    {
        CraftRequirement[] strongOrFairAndLegend = [CreateGear(1, GEAR_POWER_OVER, 100), CreateGear(2, GEAR_POWER_OVER, 50),
            CreateGear(3, GEAR_GRADE, 5)];
        Assert.True(CraftRequirement.AreMet(strongOrFairAndLegend, CreateGear(60, 5)));
        Assert.False(CraftRequirement.AreMet(strongOrFairAndLegend, CreateGear(60, 4)));
        Assert.False(CraftRequirement.AreMet(strongOrFairAndLegend, CreateGear(40, 5)));

        CraftRequirement[] between = [CreateGear(1, GEAR_POWER_OVER, 50), CreateGear(3, GEAR_POWER_OVER, 100)];
        Assert.False(CraftRequirement.AreMet(between, CreateGear(60, 5)));
        Assert.True(CraftRequirement.AreMet([CreateGear(1, GEAR_ENCHANT_UNDER, 3)], CreateGear(0, 1, enchant: 3)));
        Assert.False(CraftRequirement.AreMet([CreateGear(1, eWORKSHOP_CONDITION.GEAR, 0)], CreateGear(0, 1)));
        Assert.False(CraftRequirement.AreMet([new CraftRequirement(1, eITEM_TYPE.COSTUME, GEAR_GRADE, 5)], CreateGear(60, 5)));
    }

    /// <summary>2 November 2026 is a Monday.</summary>
    [Theory]
    [InlineData(eDateTimeUnit.WEEK, "2026-11-01", "2026-11-02", 0)]
    [InlineData(eDateTimeUnit.WEEK, "2026-11-02", "2026-11-08", 1)]
    [InlineData(eDateTimeUnit.WEEK, "2026-11-02", "2026-11-09", 0)]
    [InlineData(eDateTimeUnit.DAY, "2026-11-02", "2026-11-02", 1)]
    [InlineData(eDateTimeUnit.DAY, "2025-11-02", "2026-11-02", 0)]
    [InlineData(eDateTimeUnit.MONTH, "2026-11-01", "2026-11-30", 1)]
    [InlineData(eDateTimeUnit.MONTH, "2025-11-30", "2026-11-30", 0)]
    [InlineData(null, "2020-01-01", "2026-11-30", 1)]
    public void A_count_restarts_with_its_cycle(eDateTimeUnit? cycle, string last, string now, int count) =>
        Assert.Equal(count, new CraftLimit(1, cycle).CountInCycle(1, ParseDate(last), ParseDate(now)));

    static DateTime ParseDate(string text) => DateTime.Parse(text, CultureInfo.InvariantCulture);
}
