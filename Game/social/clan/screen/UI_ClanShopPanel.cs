namespace Plumefrolic;

/// <summary>A small shop that sells items for friend points or clan coins.</summary>
public sealed class UI_ClanShopPanel : Component, IClanPanel, IRefreshable
{
    public eITEM_TAB m_Tab = eITEM_TAB.CLUB_SHOP;
    public eITEM_TYPE m_Money = eITEM_TYPE.CLUB_COIN;
    public InfinityScrollView m_Items;
    public Lettering m_Owned;

    SecondTicker ticker;
    DateTime lastRefill;

    public void Refresh()
    {
        m_Items.Show([.. Shop.GetShopItems(m_Tab).Where(IsUsable)], resetPosition: false);
        m_Owned.Content = CUtil.GetMoneyCommaString(Account.GetMoneyByType(m_Money, -1));
    }

    /// <summary>Whether the player can use it. Emoticons need their golfer in the team.</summary>
    static bool IsUsable(CCashShopItemData offer) => offer.m_rewardType != eITEM_TYPE.EMOTICON
        || Emoticons.GetEmoticon(offer.m_rewardTypeID) is { IsForTeam: true };

    /// <summary>Refills the shelf while it is open, when a new week or month begins.</summary>
    protected override void OnFrame()
    {
        if (!ticker.HasTicked()) return;
        DateTime latestReset = Shop.GetShopItems(m_Tab)
            .Select(static offer => ServerClock.GetResetStartTime((ushort)offer.m_timeResetId)).DefaultIfEmpty().Max();
        if (latestReset == lastRefill) return;
        lastRefill = latestReset;
        Refresh();
    }
}
