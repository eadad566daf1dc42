using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class ClothesCombineTests : ConnectedLobbyTest
{
    [Fact]
    public void Combining_can_hide_clothes_of_golfers_who_have_yet_to_join()
    {
        Assert.False(CharacterSlotManager.Instance.hasCharacterSlot(eCHAR_TYPE.D06));
        CombineFilter filter = new();
        var popup = (UI_PopupCostumeCombineSort)UIWindowManager.Instance!.ShowCostumeCombineSort(filter, newFilter => filter = newFilter)!;
        foreach (Q4Toggle toggle in popup.m_ToggleCharacter)
            if (toggle.Object.Active) toggle.IsOn = false;
        popup.OnClickOK();
        Assert.False(filter.Shows(ItemManager.Instance.GetCostumeItemList(eCHAR_TYPE.D06, ITEM_TYPE.HAIR)![0]));
    }

    [Fact]
    public void A_golfer_who_tried_on_a_set_does_not_stay_behind_the_tailors_boxes()
    {
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.COSTUME_SHOP,
            new Metadata { { "COSTUME_SHOP_PANEL", COSTUME_SHOP_PANEL.COSTUME_SET } });
        pilot.WaitUntil("the tailor shows sets", static () => UIWindowManager.Instance!.CurrentMenuBase is UI_CharacterCostumeShop);
        pilot.WaitSeconds(1f);
        var tailor = (UI_CharacterCostumeShop)UIWindowManager.Instance.CurrentMenuBase!;
        foreach ((COSTUME_SHOP_PANEL tab, bool isGolferVisible) in ((COSTUME_SHOP_PANEL, bool)[])[(COSTUME_SHOP_PANEL.COSTUME_SET, true),
            (COSTUME_SHOP_PANEL.COSTOME_BOX, false), (COSTUME_SHOP_PANEL.COSTUME_CP, true), (COSTUME_SHOP_PANEL.COSTUME_COMBINE, false)])
        {
            tailor.GoCostumeTab(tab);
            Assert.Equal((tab, isGolferVisible), (tab, CPlayerManager.PlayerOutGameInstance()!.IsActive()));
        }
    }

    [Fact]
    public void Hidden_clothes_are_not_called_missing()
    {
        const int FineJerseyId = 510071;
        InventoryManager.Instance.SetServerCostumeInfo(new COSTUME
        {
            itemUniqueId = 1, costumeId = FineJerseyId, costumeRank = (byte)eITEM_RANK.EPIC, costumeCount = 1,
            costumeEquipCharSlot = ServerItemData.NOBODY,
        });
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.COSTUME_SHOP,
            new Metadata { { "COSTUME_SHOP_PANEL", COSTUME_SHOP_PANEL.COSTUME_COMBINE } });
        pilot.WaitUntil("the tailor combines clothes", static () => UIWindowManager.Instance!.CurrentMenuBase is UI_CharacterCostumeShop);
        pilot.WaitSeconds(1f);
        UI_CostumeCombine panel = ((UI_CharacterCostumeShop)UIWindowManager.Instance.CurrentMenuBase!).m_CostumeCombinePanel;
        Assert.False(panel.noClothesObject.Active);
        panel.Sort(new CombineFilter(ShowsCostumes: false));
        Assert.Equal((true, CTextData.GetText("COSTUME_HIDDEN")), (panel.noClothesObject.Active, panel.m_NoClothesText.text));
    }
}
