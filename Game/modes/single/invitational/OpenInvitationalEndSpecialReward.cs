namespace Plumefrolic;

/// <summary>Who has won a special prize of the week that is over.</summary>
/// <param name="teamName">Empty for nobody.</param>
/// <param name="targetCount">How many others have won it, too.</param>
/// <param name="record">Centimetres, or holes in one.</param>
public sealed record OpenInvitationalEndSpecialReward(string teamName, int targetCount, int record)
{
    public bool isMyTeam { get; init; }

    /// <summary>The items that the server has paid to the player; empty after they have been added.</summary>
    public List<List<ITEM_INFO>> rewardItemList { get; init; } = [];

    public bool IsUnclaimed => isMyTeam && rewardItemList.Any(static items => items.Count > 0);

    /// <summary>Adds the items to the player's bag and purse.</summary>
    public ITEM_INFO[] Claim()
    {
        ITEM_INFO[] claimedItems = [.. rewardItemList.SelectMany(static items => items)];
        foreach (List<ITEM_INFO> items in rewardItemList) Items.setServerRewardInfo(items);
        rewardItemList.Clear();
        return claimedItems;
    }
}
