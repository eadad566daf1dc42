namespace Plumefrolic;

/// <summary>Sells the next level of the birdie pass.</summary>
public sealed class UIBirdiePassLevelJumpPopup : UIPopupBase
{
    public Lettering m_Now;
    public Lettering m_Next;
    public Q4Text m_Points;
    public Image m_moneyType;
    public Q4Text m_moneyText;
    public UIPrize m_Price;
    public Q4Button m_Buy;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        Show();
    }

    /// <summary>
    /// Updates the offer, because new points may have brought the offered level in the meantime, for example on a new day.
    /// </summary>
    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        if (Pass.Level < Pass.SeasonRuleData?.m_levelMax) Show();
        else OnClose();
    }

    void Show()
    {
        if (Pass is not { SeasonRuleData: { } season, BirdiePassServerInfo: { } info }) return;
        (int level, int pointsInLevel, _) = season.CalcLevelInfo(info.seasonPoint);
        (m_Now.Content, m_Next.Content) = ($"{level}", $"{level + 1}");
        m_Points.text = pointsInLevel > 0 ? CTextData.GetTextFormat("PASS_POINTS_STAY", pointsInLevel) : "";
        UIUtil.ShowItemIcon(season.m_levelJumpCostType, 0, m_moneyType);
        m_moneyText.text = CUtil.GetMoneyCommaString(season.LevelJump.Owned);
        m_Price.Show(season.m_levelJumpCostType, 0, season.m_levelJumpCostCount);
    }

    public void OnClickBuy()
    {
        if (Pass.SeasonRuleData is not { } season) return;
        if (!Windows.CheckFunds(season.LevelJump)) return;
        m_Buy.Interactable = false;
        Network.GAME_REQ_BIRDIE_PASS_JUMP().Await(OnClose, () => m_Buy.Interactable = true);
    }
}
