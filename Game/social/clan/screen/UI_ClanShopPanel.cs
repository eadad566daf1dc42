namespace Plumefrolic;

/// <summary>A small shop in which company pays: friend points or clan coins for goods.</summary>
public sealed class UI_ClanShopPanel : Component, IClanPanel, IFollowsChanges
{
    public eITEM_TAB m_Tab = eITEM_TAB.CLUB_SHOP;
    public eITEM_TYPE m_Money = eITEM_TYPE.CLUB_COIN;
    public InfinityScrollView m_Items;
    public Lettering m_Owned;

    SecondHand clock;
    DateTime filled;

    public void Refresh()
    {
        m_Items.Show([.. CCashShop.Instance.GetShopItems(m_Tab).Where(IsOfUse)], resetPosition: false);
        m_Owned.Content = CUtil.GetMoneyCommaString(CAccountLevelData.Instance.AccountInfo.GetMoneyByType(m_Money, -1));
    }

    /// <summary>Only a golfer of the team can say his words.</summary>
    static bool IsOfUse(CCashShopItemData offer) => offer.m_rewardType != eITEM_TYPE.EMOTICON
        || Emoticons.GetEmoticon(offer.m_rewardTypeID) is { IsForTeam: true };

    /// <summary>A new week or month fills the shelf. A player who waits for it sees that.</summary>
    protected override void OnFrame()
    {
        if (!clock.Ticks()) return;
        DateTime last = CCashShop.Instance.GetShopItems(m_Tab)
            .Select(static offer => ServerClock.GetResetStartTime((ushort)offer.m_timeResetId)).DefaultIfEmpty().Max();
        if (last == filled) return;
        filled = last;
        Refresh();
    }
}
