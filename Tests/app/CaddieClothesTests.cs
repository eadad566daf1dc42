namespace Plumefrolic.Tests;

public sealed class CaddieClothesTests : ConnectedLobby
{
    /// <summary>A caddie gets the hat a rank before the rest of its outfit.</summary>
    [Theory]
    [InlineData(700111)]
    [InlineData(700112)]
    public void A_player_who_holds_a_piece_reads_how_much_there_is_of_its_outfit(int piece)
    {
        var popup = (UI_PopupNoticeItemInfo)UIWindowManager.Instance!.ShowPopupNoticeItemInfo(piece)!;
        Assert.Equal(CTextData.GetTextFormat("COSTUME_OF_SET", CTextData.GetText("CADDIE_OUTFIT_PICNIC"), 0, 3),
            popup.spendItemInfo.m_TextItemDesc.text);
    }
}
