namespace Plumefrolic;

/// <summary>One kind of money that is only used in some places: its amount and purpose. A touch leads to the place.</summary>
public sealed class UI_Topbar_MoneyItem : Component
{
    public Image m_ImgMoneyIcon;
    public Q4Text m_textMoneyName;
    public Q4Text m_textMoneyCount;
    public Q4Text m_textMoneyInfo;

    eITEM_TYPE moneyType;

    public void SetUI(eITEM_TYPE money)
    {
        (moneyType, Object.Name) = (money, $"{money}");
        UIUtil.ShowItemIcon(money, 0, m_ImgMoneyIcon);
        m_textMoneyName.text = CUtil.GetItemName(money, 0);
        m_textMoneyInfo.text = CUtil.GetItemDesc(money, 0);
        m_textMoneyCount.text = CUtil.GetMoneyCommaString((int)Account.GetMaxCheckMoney(money));
    }

    public void OnClickItem()
    {
        Object.GetInParents<UI_Topbar_MoneyPopup>()!.Hide();
        switch (moneyType)
        {
            case eITEM_TYPE.CUPIN_KEY: Windows.GoToShelf(GACHA_MENU_PANEL.MONEY, eITEM_TAB.PRODUCT_KEY); break;
            case eITEM_TYPE.MILEAGE: Windows.GoToShelf(GACHA_MENU_PANEL.MILEAGE, eITEM_TAB.MILEAGE_SHOP); break;
            case eITEM_TYPE.TEAMRANKING_COIN: Windows.ShowPopupTeamMatchShop(); break;
            case eITEM_TYPE.CLUB_COIN:
                if (Windows.GetMenu<UI_Clan>() is { } clan) clan.SetTab(TAB_DEFINE.Shop);
                else Windows.EnterMenu(eMENU_MODE.CLAN, new Metadata { { "TAB", TAB_DEFINE.Shop } });
                break;
            case eITEM_TYPE.FRIENDSHIP_POINT:
                if (Windows.GetMenu<UI_Friend>() is { } friends) friends.SetTab(eFRIEND_TAB.SHOP);
                else Windows.EnterMenu(eMENU_MODE.FRIEND, new Metadata { { "TAB", eFRIEND_TAB.SHOP } });
                break;
        }
    }
}
