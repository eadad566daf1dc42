using Q4;

namespace Plumefrolic.Tests;

/// <summary>The tailor's boxes, which are side by side.</summary>
public sealed class TailorBoxTests : WidgetTest
{
    [Fact]
    public void Prices_are_those_of_the_front_box()
    {
        DataLoadManager.Instance.LoadData();
        UI_CostumeBox boxes =
            ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UI_CostumeShop")!.Create(MainCanvas)
            .GetInChildren<UI_CostumeBox>(includeHidden: true)!;
        boxes.Init();
        Run(0.1f);
        Assert.Equal("25", boxes.m_buyBtns[0].m_Price.text);
        boxes.helperScroll.NextScreen();
        Run(2f);
        Assert.Equal(("45", "450"), (boxes.m_buyBtns[0].m_Price.text, boxes.m_buyBtns[1].m_Price.text));
        ((IRefreshable)boxes).Refresh(); // an update keeps the box in front
        Assert.Equal("45", boxes.m_buyBtns[0].m_Price.text);
    }
}
