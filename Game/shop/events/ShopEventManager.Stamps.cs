namespace Q4;

/// <content>Stamp cards, which are filled by purchases.</content>
public sealed partial class ShopEventManager
{
    const int Bits = 32;

    Dictionary<int, BirdieStamRule> dicBirdieStamRule = [];
    ILookup<int, BirdieStampList> dicBirdieStamList = Array.Empty<BirdieStampList>().ToLookup(static stamp => stamp.id);
    Dictionary<int, BirdieStampRewardList> dicBirdieStampReward = [];

    void ParseBirdieStamps()
    {
        dicBirdieStamRule = BinaryParser.StartLoadData<BirdieStamRule>("BIRDIE_STAMP_RULE_TABLE_data", autoArray: true)
            .ToDictionary(static rule => rule.id);
        dicBirdieStamList = BinaryParser.StartLoadData<BirdieStampList>("BIRDIE_STAMP_LIST_TABLE_data").ToLookup(static stamp => stamp.id);
        dicBirdieStampReward = BinaryParser.StartLoadData<BirdieStampRewardList>("BIRDIE_STAMP_REWARD_TABLE_data")
            .ToDictionary(static reward => reward.id);
    }

    public BirdieStamRule? GetBirdieStampRule(int id) => dicBirdieStamRule.GetValueOrDefault(id);

    public List<BirdieStampList> GetBirdieStampListByRewardStep(BirdieStamRule rule, int step) =>
        step < rule.panelList.Length ? [.. dicBirdieStamList[rule.panelList[step]]] : [];

    public BirdieStampRewardList? GetBirdieStampReward(int id) => dicBirdieStampReward.GetValueOrDefault(id);

    public ShopEventData? GetEventDataByBirdieStampId(int stampId, bool isInTime) =>
        GetEventDataByTapType(EVENTMANEGE_TABTYPE.BIRDIE_STAMP, isInTime).Find(row => row.shopID == stampId);

    /// <summary>Takes over the player's progress from the server.</summary>
    public void SetBirdieStampInfo(BIRDIE_STAMP_INFO info)
    {
        if (GetBirdieStampRule(info.id) is not { } rule || rule.resetId != info.reset_id) return;
        rule.RewardStep = info.rewardIndex;
        foreach (BirdieStampList stamp in rule.panelList.SelectMany(list => dicBirdieStamList[list]))
            stamp.IsBought = (info.checkBit >> stamp.index % Bits & 1) == 1;
    }

    /// <summary>
    /// Adds the stamp for a purchase. An offer that takes another one's place on some days belongs to the same group, and earns the same
    /// stamp.
    /// </summary>
    public void CheckBirdieStampItemBuy(CCashShopItemData boughtOffer)
    {
        foreach (BirdieStampList stamp in dicBirdieStamList.SelectMany(static card => card))
            if (Shop.GetItem(stamp.shopId)?.m_limit_id == boughtOffer.m_limit_id) stamp.IsBought = true;
    }
}
