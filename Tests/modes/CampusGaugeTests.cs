using Engine;
using Q4;

namespace Plumefrolic.Tests;

public sealed class CampusGaugeTests : WidgetTest
{
    /// <summary>Where the campus isn't what the screen is about, its gauge comes to show new points, and can't be touched once it has gone.</summary>
    [Fact]
    public void A_gauge_that_comes_for_new_points_goes_again()
    {
        TeamActivityManager campus = TeamActivityManager.Instance;
        campus.CurrentTeamActivityPoint = 8;
        SceneObject dome = ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UI_TryMode")!.Make(Main);
        UITeamActivityTPGauge gauge = dome.GetBelow<UITeamActivityTPGauge>()!;
        UIGroup group = gauge.Object.Get<UIGroup>()!;
        Assert.Equal((0f, false), (group.Alpha, group.CatchesTouches));
        campus.CurrentTeamActivityPoint = 13;
        campus.TellPoints();
        Run(0.4f);
        Assert.Equal(1f, group.Alpha);
        Run(1.2f);
        Assert.Equal("13", gauge.m_pointText.text);
        Run(1.5f);
        Assert.Equal((0f, false), (group.Alpha, group.CatchesTouches));
    }
}
