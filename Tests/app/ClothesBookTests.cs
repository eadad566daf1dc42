using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class ClothesBookTests : ConnectedLobbyTest
{
    /// <summary>The server reports the clothes first, and the book a moment later.</summary>
    [Fact]
    public void An_open_book_shows_clothes_that_arrive_by_mail()
    {
        UI_CostumeBook book = OpenBook();
        Assert.False(book.mReceiveAllBtn.Interactable);
        CostumeBookSet set = CCostumeData.Instance.GetCostumeBookSetList()
            .First(static set => set.character == CharacterSlotManager.Instance.CurrentCharacter);
        CNetwork.Instance.PushNotice(new sGAME_NOT_COSTUME_BOOK_UPDATE { updateBookList = [.. set.Parts] });
        pilot.WaitUntil("the set is there", () => book.mReceiveAllBtn.Interactable);
    }

    [Fact]
    public void Clothes_that_are_tried_on_show_a_price_only_if_they_have_to_be_bought()
    {
        UI_CostumeBook book = OpenBook();
        ItemData cap = GetCapForSale(CharacterSlotManager.Instance.CurrentCharacter);
        UI_EquipCostumeSlot slot = book.sideSlotUI.First(static slot => slot.ui_type == ITEM_TYPE.HAIR);
        book.ChangeCharacterModelCostume(cap);
        Assert.Equal((cap, true), (slot.SlotData, slot.buyInfoObj.Active));
        AddToWardrobe(cap);
        pilot.WaitSeconds(0.5f);
        Assert.Equal((cap, false), (slot.SlotData, slot.buyInfoObj.Active));
    }

    /// <summary>The book has nothing for them, so the badge could never be cleared.</summary>
    [Fact]
    public void Other_golfers_new_clothes_mark_their_wardrobe_but_not_the_book()
    {
        const eCHAR_TYPE OtherGolfer = eCHAR_TYPE.D02;
        CharacterSlotManager.Instance.SetServerCreateCharInfo(new CHARACTER_INFO { slotIndex = (byte)OtherGolfer, level = 9 });
        AddToWardrobe(GetCapForSale(OtherGolfer));
        Assert.Equal(eTickerType.RED, TickerModel.Instance.GetNode("Costume_New_Checker"));
        Assert.Equal(eTickerType.NONE, TickerModel.Instance.GetNode("Costume_Book_Others"));
    }

    UI_CostumeBook OpenBook()
    {
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.COSTUME_BOOK);
        pilot.WaitUntil("the book is open", static () => UIWindowManager.Instance!.CurrentMenuBase is UI_CostumeBook);
        pilot.WaitSeconds(1f);
        return (UI_CostumeBook)UIWindowManager.Instance.CurrentMenuBase!;
    }

    static ItemData GetCapForSale(eCHAR_TYPE golfer) =>
        ItemManager.Instance.GetCostumeItemList(golfer, ITEM_TYPE.HAIR)!.First(static item => item.buyCan);

    static void AddToWardrobe(ItemData cap) => InventoryManager.Instance.SetServerCostumeInfo(new COSTUME
    {
        itemUniqueId = 9001, costumeId = cap.table_idx, costumeType = (byte)eCOSTUME_TYPE.HAIR, costumeCount = 1,
        costumeEquipCharSlot = ServerItemData.NOBODY,
    }, isNew: true);
}
