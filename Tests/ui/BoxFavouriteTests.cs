using System.Globalization;
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>A shop shows what its boxes contain more of.</summary>
public sealed class BoxFavouriteTests : WidgetTest
{
    const int LarkBox = 3001, TailorBox = 3101;

    [Theory]
    [InlineData("2026-12-04", eGACHA_POINT_TYPE.eGEAR_GACHA_POINT, LarkBox, "Sunflare days", "Sunflare")]
    [InlineData("2026-12-04", eGACHA_POINT_TYPE.eCOSTUME_GACHA_POINT, TailorBox, "Tailor Box", "Ferry Crew, Picnic Plaid, Rain or Shine")]
    [InlineData("2026-12-11", eGACHA_POINT_TYPE.eCOSTUME_GACHA_POINT, TailorBox, "Moonpetal days",
        "Moonpetal Ball, Moonpetal Ball, Moonpetal Ball")]
    [InlineData("2026-12-11", eGACHA_POINT_TYPE.eGEAR_GACHA_POINT, LarkBox, "Lark Box", "Heron, Glowworm, Skylark")]
    public void The_window_names_the_lines_in_that_days_box(string day, eGACHA_POINT_TYPE shop, int boxId,
        string title, string expectedSets)
    {
        DataLoadManager.Instance.LoadData();
        TimeManager.Instance.SetStartTimeAsLogin(DateTime.Parse(day, CultureInfo.InvariantCulture).AddHours(12).DBTIMESTAMP());
        CGacha.Instance.m_GachaType = shop;
        CGachaEventData currentEvent = CGacha.Instance.GetGachaEvent()!;
        if (shop == eGACHA_POINT_TYPE.eGEAR_GACHA_POINT)
            Windows.ShowPopupGearGachaEventItem(currentEvent.m_gachaType, currentEvent.m_eventItemGroup);
        else Windows.ShowPopupCostumeGachaEventItem(currentEvent.m_gachaType, currentEvent.m_eventItemGroup);
        Run(0.5f);
        UI_GachaEventItemPopup window = Windows.GetPopup<UI_GachaEventItemPopup>()!;
        Assert.Equal((title, false), (window.m_Title.text, window.m_EventItemNothing.Active));
        UI_GachaEventItemGroup[] rows =
            [.. window.m_EventItemGroupParent.Object.GetAllInChildren<UI_GachaEventItemGroup>().OrderBy(static row => row.Index)];
        Assert.Equal(expectedSets, string.Join(", ", rows.Take(3).Select(static row => row.m_TextTitle.text)));

        HashSet<int> contentIds =
            [.. CLuckyBag.Instance.GetChances(CCashShop.Instance.GetBoxOffer(CCashShop.Instance.GetItem(boxId)!).m_rewardTypeID)
                .Select(static chance => chance.Content.m_rewardItemID)];
        Assert.All(CGacha.Instance.GetGachaEventItemGruop(CGacha.Instance.GetGachaEvent()!.m_eventItemGroup), set =>
            Assert.True(set.Pieces.Count is 4 or 7 && set.Pieces.All(piece => contentIds.Contains(piece.table_idx)),
                $"{set.Name} of {set.Golfer}"));
    }
}
