using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>Letters from which the player chooses one item, and what was chosen.</summary>
public sealed class ChosenPrizeTests : WidgetTest
{
    public ChosenPrizeTests() => ItemManager.Instance.Parse();

    [Theory]
    [InlineData(495001, "UIPopup_SelectGearbox")]
    [InlineData(495011, "UIPopup_Selectbox")]
    [InlineData(495021, "UIPopup_SelectNormalBox")]
    public void The_available_choices_determine_their_window(int packageId, string window)
    {
        Windows.ShowSelectBox(new MAIL_INFO { attachType = (byte)eITEM_TYPE.SELECT_PACKAGE, attachId = packageId });
        Assert.Equal(window, Windows.MostSignificantPopup!.Object.Name);
    }

    [Theory]
    [InlineData(eITEM_TYPE.GEAR, 411041, typeof(UI_PopupGoldenBirdieResult))]
    [InlineData(eITEM_TYPE.GEAR, 410071, typeof(UI_WorkShopResult))]
    [InlineData(eITEM_TYPE.COSTUME, 510111, typeof(UI_CostumeMakeResult))]
    [InlineData(eITEM_TYPE.SPEND, 12, typeof(UI_WorkShopResult))]
    public void A_taken_prize_is_shown_with_the_way_to_it(eITEM_TYPE type, int id, Type window)
    {
        Windows.ShowChosen(new ITEM_INFO { itemType = (byte)type, itemId = id, itemCount = 1, itemRank = 4 });
        Assert.IsType(window, Windows.MostSignificantPopup);
    }
}
