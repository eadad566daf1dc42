namespace Plumefrolic;

/// <summary>A reward on the strip, in the order in which it is shown.</summary>
readonly record struct RewardItemInfo(UIResultRewardInfo Entry, ITEM_INFO iteminfo)
{
    public eITEM_TYPE Type => (eITEM_TYPE)iteminfo.itemType;

    /// <summary>Flies to where money is counted, and reaches the purse on its way.</summary>
    public bool moneyreward => Type is eITEM_TYPE.GOLD or eITEM_TYPE.CASH;

    public UI_TopBarItemControl.eTopbarItemType moneytype => Type switch
    {
        eITEM_TYPE.GOLD => UI_TopBarItemControl.eTopbarItemType.TOP_GOLD,
        eITEM_TYPE.CASH => UI_TopBarItemControl.eTopbarItemType.TOP_CASH,
        _ => UI_TopBarItemControl.eTopbarItemType.MAX,
    };
}
