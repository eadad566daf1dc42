namespace Plumefrolic;

/// <summary>What team coins buy, until the shelf is filled anew.</summary>
public sealed class UITeamMatchShopPopup : UIPopupBase
{
    public UI_ClanShopPanel m_Goods;
    public Q4Text m_timerText;

    float untilNextSecond;

    public override void OnEnter(Metadata? metadata)
    {
        m_Goods.Refresh();
        base.OnEnter(metadata);
    }

    protected override void OnFrame()
    {
        if ((untilNextSecond -= Clock.Delta) > 0f) return;
        untilNextSecond = 1f;
        m_timerText.text = CTextData.GetTextFormat("TEAM_SHOP_REFRESH", TeamMatchManager.Instance.GetTeamMatchShopRefreshTimeText());
    }
}
