using static Plumefrolic.UI_TopBarItemControl;

namespace Plumefrolic;

/// <summary>A reward on the strip.</summary>
sealed record RewardItemInfo(UIResultRewardInfo Entry, eITEM_TYPE Type, int Count, RewardItemInfo.Turn Order)
{
    /// <summary>In which order they appear.</summary>
    public enum Turn
    {
        Growth,
        Money,
        Things,
        Coins,
    }

    public bool IsSeen { get; set; }

    /// <summary>Its owner has got it, whether it was seen or not.</summary>
    public bool IsInPurse { get; set; }

    /// <summary>Flies to where money is counted, and reaches the purse on its way.</summary>
    public bool moneyreward => Order == Turn.Money;

    public eTopbarItemType moneytype => Type == eITEM_TYPE.CASH ? eTopbarItemType.TOP_CASH : eTopbarItemType.TOP_GOLD;

    public static Turn OrderOf(eITEM_TYPE type) => type is eITEM_TYPE.GOLD or eITEM_TYPE.CASH ? Turn.Money : Turn.Things;
}
