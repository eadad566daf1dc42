/*
 * Expects no divot from a driver or putter even on a MISS, but a depth of 0.4 from a perfect iron
 * and 1 from a missed wedge.
 */
using NetMessage;

namespace Plumefrolic.Tests;

public class DivotTests
{
    [Theory]
    [InlineData(eCLUB_GROUP.CG_DRIVER, eIMPACT_ZONE.MISS, 0)]
    [InlineData(eCLUB_GROUP.CG_PUTTER, eIMPACT_ZONE.MISS, 0)]
    [InlineData(eCLUB_GROUP.CG_IRON, eIMPACT_ZONE.PERFECT, 0.4)]
    [InlineData(eCLUB_GROUP.CG_WEDGE, eIMPACT_ZONE.MISS, 1)]
    public void Divots_depend_on_club_and_strike(eCLUB_GROUP club, eIMPACT_ZONE zone, float depth) =>
        Assert.Equal(depth, CEffectManager.GetDivotDepth(club, zone), 3);
}
