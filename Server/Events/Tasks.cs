namespace Plumefrolic.Server;

/// <summary>The prices and rewards of rounds with a task.</summary>
static class Tasks
{
    static readonly Dictionary<int, TableRow> Quests =
        TableRow.Read("PLAY_QUEST_TABLE").ToDictionary(static row => row.Int("PLAY_QUEST_ID"));

    static readonly ILookup<int, Payment> Rewards =
        TableRow.Read("PLAY_QUEST_REWARD_TABLE").ToLookup(static row => row.Int("REWARD_GROUP_ID"),
            static row => Prices.Reward(row, "NCOUNT"));

    public static TableRow Find(int quest) =>
        Quests.GetValueOrDefault(quest) ?? throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);

    /// <summary>Takes a price in money or items. Attempts are counted by the fairs.</summary>
    /// <exception cref="Refusal">The player can't pay it.</exception>
    public static void TakePrice(Account account, TableRow quest)
    {
        var kind = Enum.Parse<eITEM_TYPE>(quest.Text("TICKET_TYPE"));
        if (kind != eITEM_TYPE.NONE && quest.Int("TICKET_NCOUNT") is > 0 and var count)
            Checkout.Pay(account, new Payment(kind, count, quest.Int("TICKET_ID")));
    }

    /// <summary>Pays for a completed stage. The reward is larger the first time.</summary>
    public static List<ITEM_INFO> Pay(Account account, OpenStage stage) =>
        Grant.Pay(account, Rewards[Find(stage.Quest).Int(stage.IsFirst ? "FIRST_REWARD_ID" : "REWARD_ID")]);
}
