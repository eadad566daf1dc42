namespace Plumefrolic;

/// <summary>Asks for confirmation before a caddie is bought for gems.</summary>
public sealed class UI_CaddieBuy : UICaddiePopup
{
    public Q4Text caddieName;
    public Q4Text m_GoodAt;
    public Q4Text m_Owned;
    public Q4Text mBuyPrice1;
    public Q4Button m_BuyButton;

    protected override void SetUI()
    {
        caddieName.text = CTextData.GetTextFormat("CADDIE_INVITE", CaddieName);
        m_GoodAt.TextKey = Caddie.simpleDesc;
        m_Owned.text = Caddie.InvitationPrice.OwnedText;
        mBuyPrice1.text = $"{Caddie.priceCash}";
    }

    public void OnClickBuy()
    {
        if (!Windows.CheckFunds(Caddie.InvitationPrice)) return;
        m_BuyButton.Interactable = false;
        Network.GAME_REQ_CADDIE_CREATE(Caddie.type, eITEM_TYPE.CASH).Await(OnClose, () => m_BuyButton.Interactable = true);
    }
}
