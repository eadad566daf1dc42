/*
 * Pins how GetNeighborInTeam wraps: stepping back from D01 gives D04, not D06, yet D06 is itself a
 * valid start, leading on to D01 and back to D04.
 */
using NetMessage;

namespace Plumefrolic.Tests;

public sealed class GolferSwitchTests : WidgetTest
{
    /// <summary>The leader may be a golfer whom guests don't have.</summary>
    [Theory]
    [InlineData(eCHAR_TYPE.D01, 1, eCHAR_TYPE.D02)]
    [InlineData(eCHAR_TYPE.D01, -1, eCHAR_TYPE.D04)]
    [InlineData(eCHAR_TYPE.D06, 1, eCHAR_TYPE.D01)]
    [InlineData(eCHAR_TYPE.D06, -1, eCHAR_TYPE.D04)]
    public void Each_direction_leads_to_a_golfer_who_can_play(eCHAR_TYPE golfer, int direction, eCHAR_TYPE expected) =>
        Assert.Equal(expected, GolferSwitch.GetNeighborInTeam(golfer, direction));
}
