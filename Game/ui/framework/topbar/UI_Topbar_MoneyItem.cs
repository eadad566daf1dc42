namespace Plumefrolic;

/// <summary>One kind of money that only some places take: how much there is, and what it is for.</summary>
public sealed class UI_Topbar_MoneyItem : Component
{
    public Image m_ImgMoneyIcon;
    public Q4Text m_textMoneyName;
    public Q4Text m_textMoneyCount;
    public Q4Text m_textMoneyInfo;

    public void SetUI(eITEM_TYPE money)
    {
        UIUtil.ShowItemIcon(money, 0, m_ImgMoneyIcon);
        m_textMoneyName.text = CUtil.GetItemName(money, 0);
        m_textMoneyInfo.text = CUtil.GetItemDesc(money, 0);
        m_textMoneyCount.text = CUtil.GetMoneyCommaString((int)CAccountLevelData.Instance.AccountInfo.GetMaxCheckMoney(money));
    }
}
