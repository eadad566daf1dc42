namespace Plumefrolic;

/// <summary>The player's keys, or ways to get some.</summary>
public sealed class UICupInKeys : Component, IRefreshable
{
    public Q4Text m_currentKeyCount;
    public UICupInKeyOffer m_buyGold;
    public UICupInKeyOffer m_buyCash;

    public void Show()
    {
        Object.Active = true;
        Refresh();
    }

    public void Refresh()
    {
        uint keys = Account.GetMoneyByType(eITEM_TYPE.CUPIN_KEY, -1);
        m_currentKeyCount.text = $"{keys:N0}";
        m_buyGold.Show(keys == 0 ? FindOffer(eITEM_TYPE.GOLD) : null);
        m_buyCash.Show(keys == 0 ? FindOffer(eITEM_TYPE.CASH) : null);
    }

    static CCashShopItemData? FindOffer(eITEM_TYPE money) =>
        Shop.GetShopItems(eITEM_TAB.PRODUCT_KEY).FirstOrDefault(offer => offer.m_needType == money);
}
