namespace Plumefrolic.Server;

/// <summary>The skill cards, which can be put into gear, improved with other cards, and sold.</summary>
sealed class SkillCards
{
    readonly Dictionary<(int Rank, int Level), TableRow> rules = TableRow.Read("SKILL_CARD_RULE_TABLE")
        .ToDictionary(row => (row.Int("RANK"), row.Int("LEVEL")));

    public void List(Player player, sGAME_REQ_SKILL_CARD_INFO request, sGAME_ANS_SKILL_CARD_INFO answer)
    {
        foreach (SKILL_CARD card in player.Account.All<SKILL_CARD>())
        {
            if (player.Account.All<GEARITEM>()[card.equipGearUniqueId] is { } gear) card.equipGearType = Goods.GetKind(gear);
            // the gear is no longer in the tables
            else if (card.equipGearUniqueId != 0) GearCards.TakeOut(player.Account, card.equipGearUniqueId);
            answer.skillCardInfos.Add(card);
        }
    }

    /// <exception cref="Refusal">The player doesn't have this card.</exception>
    static SKILL_CARD Find(Account account, long id) => account.All<SKILL_CARD>()[id]
        ?? throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOTHING_ITEM);

    /// <summary>Returns a card that can be used up.</summary>
    static SKILL_CARD FindFree(Account account, long id)
    {
        SKILL_CARD card = Find(account, id);
        if (card.equipGearUniqueId != 0) throw new Refusal(eNETWORK_ERROR_MSG.NERR_EQUIPPED_ITEM);
        if (card.isLock) throw new Refusal(eNETWORK_ERROR_MSG.NERR_ITEM_LOCKED);
        return card;
    }

    public void PutIn(Player player, sGAME_REQ_SKILL_CARD_EQUIP request, sGAME_ANS_SKILL_CARD_EQUIP answer)
    {
        Account account = player.Account;
        SKILL_CARD card = Find(account, request.skillCardUniqueId);
        GEARITEM gear = Gears.Find(account, request.equipGear);
        if (card.equipGearUniqueId != 0 || GearCards.FindIn(account, gear.itemUniqueId) is not null)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_ALREADY_EQUIP_ITEM);
        TableRow row = Goods.Card(card.itemId);
        if (row.Int("INSERT") == 0 || row.Text("TYPE") != Goods.GetTableName(request.equipGear.gearType))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_INVALID_ITEM);
        account.All<SKILL_CARD>().Change(card.itemUniqueId, changed => changed.equipGearUniqueId = gear.itemUniqueId);
        (answer.skillCardUniqueId, answer.equipGear) = (request.skillCardUniqueId, request.equipGear);
    }

    public void TakeOut(Player player, sGAME_REQ_SKILL_CARD_RELEASE request, sGAME_ANS_SKILL_CARD_RELEASE answer)
    {
        Account account = player.Account;
        SKILL_CARD card = Find(account, request.skillCardUniqueId);
        if (card.equipGearUniqueId == 0) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EQUIP_ITEM);
        GearCards.TakeOut(account, card.equipGearUniqueId);
        GearCards.RequireRoom(account);
        TableRow rule = rules[(card.itemRank, card.itemLevel)];
        answer.paymentItemType = Enum.Parse<eITEM_TYPE>(rule.Text("RELEASE_TYPE"));
        answer.remainPayment = Checkout.Take(account, answer.paymentItemType, rule.Int("RELEASE_COUNT"));
        answer.skillCardUniqueId = card.itemUniqueId;
    }

    /// <summary>Improves a card. The other one is used up, whatever the result.</summary>
    public void Improve(Player player, sGAME_REQ_SKILL_CARD_ENCHANT request, sGAME_ANS_SKILL_CARD_ENCHANT answer)
    {
        Account account = player.Account;
        SKILL_CARD card = Find(account, request.skillCardUniqueId), other = FindFree(account, request.materialCardUniqueId);
        if (card.isLock) throw new Refusal(eNETWORK_ERROR_MSG.NERR_ITEM_LOCKED);
        if (card.itemLevel >= Goods.Card(card.itemId).Int("MAX_ENCHANT")) throw new Refusal(eNETWORK_ERROR_MSG.NERR_FULL_ENCHANT_ITEM);
        if (card == other || other.itemRank > card.itemRank
            || Goods.Card(card.itemId).Text("TYPE") != Goods.Card(other.itemId).Text("TYPE"))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_WRONG_ENCHANT_TRY);
        TableRow rule = rules[(card.itemRank, card.itemLevel)];
        account.All<SKILL_CARD>().Remove(other.itemUniqueId);
        answer.result = GetRandomPercent() < rule.Float($"RANK_{other.itemRank}") ? eSKILL_CARD_ENCHANT.SUCCESS
            : GetRandomPercent() < rule.Float("LEVEL_DOWN") ? eSKILL_CARD_ENCHANT.FAIL_LEVEL_DOWN : eSKILL_CARD_ENCHANT.FAIL;
        account.All<SKILL_CARD>().Change(card.itemUniqueId, changed => changed.itemLevel += answer.result switch
        {
            eSKILL_CARD_ENCHANT.SUCCESS => 1,
            eSKILL_CARD_ENCHANT.FAIL_LEVEL_DOWN => unchecked((byte)-1),
            _ => 0,
        });
        (answer.skillCardUniqueId, answer.materialCardUniqueId) = (card.itemUniqueId, other.itemUniqueId);
        answer.skillCardEnchantLevel = card.itemLevel;
    }

    static float GetRandomPercent() => Random.Shared.NextSingle() * 100f;

    /// <summary>Sells either all cards of the request or none.</summary>
    public void Sell(Player player, sGAME_REQ_SKILL_CARD_DESTROY request, sGAME_ANS_SKILL_CARD_DESTROY answer)
    {
        Account account = player.Account;
        List<Payment> gains = [];
        foreach (long id in request.skillCardItems)
        {
            SKILL_CARD card = FindFree(account, id);
            if (Goods.Card(card.itemId).Int("DESTROY") == 0) throw new Refusal(eNETWORK_ERROR_MSG.NERR_INVALID_ITEM);
            account.All<SKILL_CARD>().Remove(id);
            gains.Add(Prices.Of(rules[(card.itemRank, card.itemLevel)], "RETURN_TYPE", "RETURN_ID", "RETURN_COUNT"));
        }
        answer.skillCardItems = request.skillCardItems;
        answer.rewardItems = Grant.Pay(account, gains.GroupBy(static gain => (gain.Kind, gain.ItemId))
            .Select(static group => new Payment(group.Key.Kind, group.Sum(static gain => gain.Count), group.Key.ItemId)));
    }

    public void Lock(Player player, sGAME_REQ_SKILL_CARD_LOCK request, sGAME_ANS_SKILL_CARD_LOCK answer)
    {
        player.Account.All<SKILL_CARD>().Change(request.skillCardUniqueId, static card => card.isLock = !card.isLock);
        (answer.skillCardUniqueId, answer.isLock) = (request.skillCardUniqueId, Find(player.Account, request.skillCardUniqueId).isLock);
    }
}
