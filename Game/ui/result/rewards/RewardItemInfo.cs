using static Plumefrolic.UI_TopBarItemControl;

namespace Plumefrolic;

/// <summary>A reward in the row of rewards.</summary>
sealed record RewardItemInfo(UIResultRewardInfo Entry, eITEM_TYPE Type, int Count, RewardItemInfo.RevealOrder Order)
{
    /// <summary>The order in which the rewards appear.</summary>
    public enum RevealOrder
    {
        Growth,
        Money,
        Items,
        Coins,
    }

    public bool IsShown { get; set; }

    /// <summary>Whether the player has received the reward, even if it hasn't been shown.</summary>
    public bool IsPaid { get; set; }

    /// <summary>Whether the reward flies to the counter of the player's money, which increases at the same time.</summary>
    public bool moneyreward => Order == RevealOrder.Money;

    public eTopbarItemType moneytype => Type == eITEM_TYPE.CASH ? eTopbarItemType.TOP_CASH : eTopbarItemType.TOP_GOLD;

    public static RevealOrder GetOrder(eITEM_TYPE type) =>
        type is eITEM_TYPE.GOLD or eITEM_TYPE.CASH ? RevealOrder.Money : RevealOrder.Items;
}
