namespace Plumefrolic.Server;

/// <summary>Stamp cards for purchases. Full cards are paid one after the other.</summary>
sealed class BirdieStamps(Handout handout, TimeProvider clock)
{
    const int BitsPerCard = 32;

    readonly Dictionary<int, TableRow> rules = TableRow.Read("BIRDIE_STAMP_RULE_TABLE").ToDictionary(static row => row.Int("ID"));
    readonly ILookup<int, TableRow> stamps = TableRow.Read("BIRDIE_STAMP_LIST_TABLE").ToLookup(static row => row.Int("ID"));

    /// <summary>Offers that replace each other on some days share a group, and leave the same stamp.</summary>
    readonly Dictionary<int, int> groups = TableRow.Read("SHOP_TABLE")
        .ToDictionary(static row => row.Int("ID"), static row => row.Int("LIMT_GROUP"));

    readonly Dictionary<int, Payment> prizes = TableRow.Read("BIRDIE_STAMP_REWARD_TABLE")
        .ToDictionary(static row => row.Int("ID"), static row => Prices.Of(row, "REWARD_TYPE", "REWARD_ID", "REWARD_COUNT"));

    static BIRDIE_STAMP_INFO Find(Account account, TableRow rule) =>
        account.All<BIRDIE_STAMP_INFO>()[rule.Int("ID")] is { } stored && stored.reset_id == rule.Int("RESET_ID") ? stored
            : new BIRDIE_STAMP_INFO { id = rule.Int("ID"), reset_id = rule.Int("RESET_ID") };

    static int GetBit(TableRow stamp) => 1 << stamp.Int("INDEX") % BitsPerCard;

    /// <summary>The cards of a rule, in the order in which they are paid.</summary>
    IEnumerable<TableRow[]> GetCards(TableRow rule) =>
        rule.Numbers("STAMP_LIST").TakeWhile(static list => list != 0).Select(list => stamps[list].ToArray());

    bool IsActive(TableRow rule) => new SaleTimes(rule.Text("START_DAY"), rule.Text("END_DAY"), 0).IsOpen(clock.Now);

    public IEnumerable<BIRDIE_STAMP_INFO> Of(Account account) => rules.Values.Select(rule => Find(account, rule));

    public void AddStamps(Account account, ShopOffer offer)
    {
        foreach (TableRow rule in rules.Values.Where(IsActive))
        {
            int bits = GetCards(rule).SelectMany(static card => card)
                .Where(stamp => groups[stamp.Int("SHOP_ID")] == offer.LimitGroup).Aggregate(0, static (all, stamp) => all | GetBit(stamp));
            BIRDIE_STAMP_INFO card = Find(account, rule);
            if ((card.checkBit | bits) == card.checkBit) continue;
            card.checkBit |= bits;
            account.All<BIRDIE_STAMP_INFO>().Put(card.id, card);
        }
    }

    public void Reward(Player player, sGAME_REQ_BIRDIE_STAMP_REWARD request, sGAME_ANS_BIRDIE_STAMP_REWARD answer)
    {
        if (!rules.TryGetValue(request.id, out TableRow? rule) || !IsActive(rule))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EVENT_DATE);
        BIRDIE_STAMP_INFO card = Find(player.Account, rule);
        if (request.rewardIndex <= card.rewardIndex) throw new Refusal(eNETWORK_ERROR_MSG.NERR_ALREADY_RECEIVE_ITEM);
        if (request.rewardIndex != card.rewardIndex + 1 || GetCards(rule).ElementAtOrDefault(card.rewardIndex) is not { Length: > 0 } next
            || Array.Exists(next, stamp => (card.checkBit & GetBit(stamp)) == 0))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_MISSION_NOT_COMPLETE);
        card.rewardIndex = request.rewardIndex;
        player.Account.All<BIRDIE_STAMP_INFO>().Put(card.id, card);
        answer.rewardItem = handout.Give(player, prizes[rule.Int($"COMPLETE_REWARD_{request.rewardIndex}")]);
        (answer.id, answer.rewardIndex) = (request.id, request.rewardIndex);
    }
}
