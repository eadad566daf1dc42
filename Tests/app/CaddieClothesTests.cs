namespace Plumefrolic.Tests;

public sealed class CaddieClothesTests : ConnectedLobbyTest
{
    /// <summary>A caddie gets the hat a rank before the rest of its outfit.</summary>
    [Theory]
    [InlineData(700111)]
    [InlineData(700112)]
    public void Holding_a_piece_shows_how_much_of_its_outfit_is_owned(int piece)
    {
        var popup = (UI_PopupNoticeItemInfo)UIWindowManager.Instance!.ShowPopupNoticeItemInfo(piece)!;
        Assert.Equal(CTextData.GetTextFormat("COSTUME_OF_SET", CTextData.GetText("CADDIE_OUTFIT_PICNIC"), 0, 3),
            popup.spendItemInfo.m_TextItemDesc.text);
    }
}
