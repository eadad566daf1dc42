namespace Q4;

/// <content>The one way in which rewards reach the player's purse and bag.</content>
public sealed partial class ItemManager
{
    public static void setServerRewardInfo(IEnumerable<ITEM_INFO> rewards)
    {
        foreach (ITEM_INFO reward in rewards) setServerRewardInfo(reward);
    }

    public static void setServerRewardInfo(ITEM_INFO reward)
    {
        var kind = (eITEM_TYPE)reward.itemType;
        if (!IsMoneyType(kind))
        {
            InventoryManager.Instance.AddReward(reward);
            return;
        }
        CAccountLevelData.ACCOUNTINFO purse = CAccountLevelData.Instance.AccountInfo;
        purse.AddMoney(kind, (uint)reward.itemCount);
        if (kind == eITEM_TYPE.PAY_CASH) purse.AddPayCash((uint)reward.itemCount);
    }
}
