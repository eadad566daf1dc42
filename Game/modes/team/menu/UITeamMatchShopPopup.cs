namespace Plumefrolic;

/// <summary>The shop for team coins, with the time until its goods change.</summary>
public sealed class UITeamMatchShopPopup : UIPopupBase
{
    public UI_ClanShopPanel m_Goods;
    public Q4Text m_timerText;

    SecondTicker ticker;

    protected override void OnFrame()
    {
        if (!ticker.HasTicked()) return;
        m_timerText.text = CTextData.GetTextFormat("SHOP_FULL_AGAIN_IN", TeamMatches.GetTeamMatchShopRefreshTimeText());
    }
}
