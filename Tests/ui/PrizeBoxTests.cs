using NetMessage;

namespace Plumefrolic.Tests;

public sealed class PrizeBoxTests : WidgetTest
{
    [Fact]
    public void A_box_that_is_skipped_while_it_shakes_leaves_without_opening()
    {
        Windows.ShowGachaResult(new BoxPrizes("box-epic", [new ITEM_INFO { itemType = (byte)eITEM_TYPE.GEAR, itemId = 410052, itemCount = 1, itemRank = (byte)eITEM_RANK.LEGENDARY }]));
        Run(0.5f);
        UI_GachaResult result = Windows.GetPopup<UI_GachaResult>()!;
        UI_GachaBox3DOpen box = result.m_3dboxObjInstace;
        result.OnClickNext();
        Run(0.8f);
        Assert.Equal(UI_GachaBox3DOpen.BOX_STATE.OPEN, box.BoxState);
        result.OnClose();
        Run(0.5f);
        Assert.False(box.m_Picture.Object.Active);
    }
}
