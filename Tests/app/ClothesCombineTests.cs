using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class ClothesCombineTests : ConnectedLobby
{
    [Fact]
    public void Whoever_combines_clothes_can_hide_those_of_a_golfer_who_has_yet_to_join()
    {
        Assert.False(CharacterSlotManager.Instance.hasCharacterSlot(eCHAR_TYPE.D06));
        CombineFilter filter = new();
        var popup = (UI_PopupCostumeCombineSort)UIWindowManager.Instance!.ShowCostumeCombineSort(filter, chosen => filter = chosen)!;
        foreach (Q4Toggle toggle in popup.m_ToggleCharacter)
            if (toggle.Object.Active) toggle.IsOn = false;
        popup.OnClickOK();
        Assert.False(filter.Shows(ItemManager.Instance.GetCostumeItemList(eCHAR_TYPE.D06, ITEM_TYPE.HAIR)![0]));
    }
}
