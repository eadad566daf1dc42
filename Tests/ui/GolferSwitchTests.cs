using NetMessage;

namespace Plumefrolic.Tests;

public sealed class GolferSwitchTests : WidgetTest
{
    /// <summary>A guest may find a leader whom only an account has.</summary>
    [Theory]
    [InlineData(eCHAR_TYPE.D01, 1, eCHAR_TYPE.D02)]
    [InlineData(eCHAR_TYPE.D01, -1, eCHAR_TYPE.D04)]
    [InlineData(eCHAR_TYPE.D06, 1, eCHAR_TYPE.D01)]
    [InlineData(eCHAR_TYPE.D06, -1, eCHAR_TYPE.D04)]
    public void Each_way_leads_to_somebody_who_can_play(eCHAR_TYPE golfer, int way, eCHAR_TYPE beside) =>
        Assert.Equal(beside, GolferSwitch.Beside(golfer, way));
}
