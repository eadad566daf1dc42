using NetMessage;

namespace Plumefrolic.Tests;

public sealed class ClothesBookTests : ConnectedLobby
{
    /// <summary>The server tells of the clothes first, and of the book in the next moment.</summary>
    [Fact]
    public void An_open_book_gets_the_clothes_that_come_with_a_letter()
    {
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.COSTUME_BOOK);
        pilot.Until("the book is open", static () => UIWindowManager.Instance!.CurrentMenuBase is UI_CostumeBook);
        pilot.Seconds(1f);
        var book = (UI_CostumeBook)UIWindowManager.Instance.CurrentMenuBase!;
        Assert.False(book.mReceiveAllBtn.Interactable);
        CostumeBookSet set = CCostumeData.Instance.GetCostumeBookSetList().First(static set => set.character == CharacterSlotManager.Instance.CurrentCharacter);
        CNetwork.Instance.PushNotice(new sGAME_NOT_COSTUME_BOOK_UPDATE { updateBookList = [.. set.Parts] });
        pilot.Until("the set is there", () => book.mReceiveAllBtn.Interactable);
    }
}
