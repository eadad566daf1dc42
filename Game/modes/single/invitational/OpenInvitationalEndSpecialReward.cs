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

    public bool Waits => isMyTeam && rewardItemList.Any(static things => things.Count > 0);

    /// <summary>Adds the items to the player's bag and purse.</summary>
    public ITEM_INFO[] Take()
    {
        ITEM_INFO[] all = [.. rewardItemList.SelectMany(static things => things)];
        foreach (List<ITEM_INFO> things in rewardItemList) Items.setServerRewardInfo(things);
        rewardItemList.Clear();
        return all;
    }
}
