using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class CampusGaugeTests : WidgetTest
{
    /// <summary>
    /// Where the campus isn't the screen's subject, its gauge only appears for new points, and can't be touched after it has gone.
    /// </summary>
    [Fact]
    public void A_gauge_shown_for_new_points_disappears_again()
    {
        TeamActivityManager campus = TeamActivityManager.Instance;
        campus.CurrentTeamActivityPoint = 8;
        UITeamActivityTPGauge gauge = CreateDomeGauge();
        UIGroup group = gauge.Object.Get<UIGroup>()!;
        Assert.Equal((0f, false), (group.Alpha, group.CatchesTouches));
        campus.CurrentTeamActivityPoint = 13;
        campus.NotifyPointsAdded();
        Run(0.4f);
        Assert.Equal(1f, group.Alpha);
        Run(1.2f);
        Assert.Equal("13", gauge.m_pointText.text);
        Run(1.5f);
        Assert.Equal((0f, false), (group.Alpha, group.CatchesTouches));
    }

    /// <summary>The window that shows the products of the Tinker Shed also shows what was chosen from a letter.</summary>
    [Fact]
    public void Points_appear_once_and_only_while_no_window_covers_them()
    {
        TeamActivityManager campus = TeamActivityManager.Instance;
        UITeamActivityTPGauge gauge = CreateDomeGauge();
        var gift = new ITEM_INFO { itemType = (byte)eITEM_TYPE.GOLD, itemCount = 5 };
        campus.CurrentTeamActivityPoint = 8;
        ShowAndCloseGift(gift);
        Run(0.4f);
        Assert.Equal(0f, gauge.Object.Get<UIGroup>()!.Alpha);

        campus.CurrentTeamActivityPoint = 13;
        UIPopupBase window = Windows.ShowPopupWorkShopResult(gift)!;
        campus.NotifyPointsAdded();
        Run(2.5f);
        Assert.Equal("8", gauge.m_pointText.text);
        window.OnClose();
        Run(2f);
        Assert.Equal("13", gauge.m_pointText.text);
    }

    UITeamActivityTPGauge CreateDomeGauge()
    {
        SceneObject domeMenu = ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UI_TryMode")!.Create(MainCanvas);
        domeMenu.Get<UITriModeStageMain>()!.Enabled = false; // it would report that its week is over
        return domeMenu.GetInChildren<UITeamActivityTPGauge>()!;
    }

    static void ShowAndCloseGift(ITEM_INFO gift)
    {
        UIPopupBase window = Windows.ShowPopupWorkShopResult(gift)!;
        Run(2.5f);
        window.OnClose();
    }
}
