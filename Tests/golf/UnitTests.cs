using Engine;
using static Plumefrolic.GameOptionManager;

namespace Plumefrolic.Tests;

public sealed class UnitTests : WorldTest
{
    [Theory]
    [InlineData(0.5f, false, "0 m/s")]
    [InlineData(1.5f, false, "2 m/s")]
    [InlineData(2.5f, true, "2 yd/s")]
    public void The_wind_is_told_in_whole_numbers(float speed, bool yards, string text)
    {
        CUnitManager.Instance.SetOptionDirty(yards);
        Assert.Equal(text, CUnitManager.Instance.GetWindSpeedString(speed));
    }

    [Fact]
    public void The_language_chooses_the_unit_until_the_player_does()
    {
        Assert.Equal(eLanguage.eng, GameOptionManager.Instance.language);
        Assert.Equal("yd", CUnitManager.Instance.GetDistanceUnitString());

        GameOptionManager.Instance.EnableUnitMeter = true;
        Singletons.DeleteAll();
        Assert.True(GameOptionManager.Instance.EnableUnitMeter);
        Assert.Equal("m", CUnitManager.Instance.GetDistanceUnitString());
    }
}
