/*
 * Crafts an item from a recipe, and lists how often limited recipes were used. Craft looks up the
 * recipe, checks its sale period, counts the use, takes the pieces and the price, and then pays
 * out the result and team points. A step that fails throws a Refusal, which ends the request. The
 * tables are read once; the counts are in the account's WORKSHOP_LIMIT_INFO records, with the
 * recipe's ID as key.
 */
using System.Globalization;

namespace Plumefrolic.Server;

/// <summary>Makes new items from old ones. Either everything that a recipe needs is taken, or nothing.</summary>
sealed class Workshop(Prizes prizes, TimeProvider clock)
{
    readonly Dictionary<long, TableRow> recipes = TableRow.Read("WORKSHOP_TABLE").ToDictionary(row => (long)row.Int("ID"));

    /// <summary>
    /// Several rows can share a slot; together they are the requirements for the one piece that
    /// goes there.
    /// </summary>
    readonly ILookup<(int Group, int Slot), CraftRequirement> slots = TableRow.Read("WORKSHOP_CONDITION_MATERIAL_TABLE").ToLookup(
        row => (row.Int("IN_CM_GROUP_ID"), row.Int("ID")),
        row => new CraftRequirement(row.Int("INDEX"), Enum.Parse<eITEM_TYPE>(row.Text("TYPE")),
            Enum.Parse<eWORKSHOP_CONDITION>(row.Text("CONDITION")), row.Int("VALUE")));

    /// <summary>
    /// A recipe can have several prices, or none if its group isn't in the table.
    /// </summary>
    readonly ILookup<int, Payment> prices = TableRow.Read("WORKSHOP_IN_ITEM_TABLE").ToLookup(row => row.Int("IN_ITEM_GROUP_ID"),
        row => new Payment(Enum.Parse<eITEM_TYPE>(row.Text("IN_TYPE")), row.Int("IN_NCOUNT"), row.Int("IN_TYPE_ID")));

    readonly Dictionary<int, eDateTimeUnit> cycles = TableRow.Read("TIME_RESET_TABLE")
        .ToDictionary(row => row.Int("ID"), row => Enum.Parse<eDateTimeUnit>(row.Text("CYCLE")));

    public void GetLimits(Player player, sGAME_REQ_WORKSHOP_INFO request, sGAME_ANS_WORKSHOP_INFO answer) =>
        answer.limitInfos.AddRange(player.Account.All<WORKSHOP_LIMIT_INFO>());

    public void Craft(Player player, sGAME_REQ_WORKSHOP_CRAFTING request, sGAME_ANS_WORKSHOP_CRAFTING answer)
    {
        Account account = player.Account;
        if (!recipes.TryGetValue(request.reqWorkShopID, out TableRow? recipe))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_WORKSHOP_WRONG_GROUP_ID);
        if (!IsOffered(recipe)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_LIMITED_SALE);
        answer.info = Count(account, recipe);
        // Pieces and price go into the same list of the answer, pieces first.
        TakePieces(account, recipe.Int("IN_CM_GROUP_ID"), request.conditionMaterials, answer);
        answer.paymentItems.AddRange(Checkout.Pay(account, prices[recipe.Int("IN_ITEM_GROUP_ID")]));

        var result = new Payment(Enum.Parse<eITEM_TYPE>(recipe.Text("OUT_TYPE")), recipe.Int("OUT_NCOUNT"), recipe.Int("OUT_TYPE_ID"));
        Emoticons.RequireNew(account, result);
        // An empty list of items isn't added to the answer.
        if (prizes.Pay(player, result) is { Count: > 0 } items) answer.craftingReward.Add(items);
        answer.currentTeamPoint = Campus.AddPoints(account, recipe.Int("TP_NCOUNT"));
    }

    bool IsOffered(TableRow recipe)
    {
        // The start belongs to the period, the end doesn't: a recipe that ends at midnight is
        // refused from midnight on.
        return ReadDay("START_DAY", DateTime.MinValue) <= clock.Now && clock.Now < ReadDay("END_DAY", DateTime.MaxValue);

        // Text that isn't a date, such as an empty cell, leaves that side of the period open.
        DateTime ReadDay(string column, DateTime defaultDay) =>
            DateTime.TryParse(recipe.Text(column), CultureInfo.InvariantCulture, out DateTime day) ? day : defaultDay;
    }

    /// <summary>Checks the recipe's limit, and counts the item that is about to be made.</summary>
    WORKSHOP_LIMIT_INFO Count(Account account, TableRow recipe)
    {
        int id = recipe.Int("ID");
        // The first use of a recipe starts with a new record, which is why it has to be Put below.
        WORKSHOP_LIMIT_INFO limitInfo = account.All<WORKSHOP_LIMIT_INFO>()[id] ?? new WORKSHOP_LIMIT_INFO { workShopTableID = id };
        // A TIME_RESET that isn't in the table gives a limit without a cycle.
        var limit =
            new CraftLimit(recipe.Int("ACCOUNT_LIMIT"), cycles.TryGetValue(recipe.Int("TIME_RESET"), out eDateTimeUnit cycle)
                ? cycle : null);
        int count = limit.CountInCycle(limitInfo.currentCraftingCnt, limitInfo.lastCraftingDate.ToDateTime(), clock.Now);
        // With a maximum of 3, a count of 2 passes and becomes 3, and a count of 3 is refused.
        // Recipes without a limit are counted, too.
        if (limit.Exists && count >= limit.MaxCount) throw new Refusal(eNETWORK_ERROR_MSG.NERR_WORKSHOP_ACCOUNT_LIMIT_OVER);
        (limitInfo.currentCraftingCnt, limitInfo.lastCraftingDate) = (count + 1, clock.Now.DBTIMESTAMP());
        account.All<WORKSHOP_LIMIT_INFO>().Put(id, limitInfo);
        return limitInfo;
    }

    /// <summary>Each slot of the recipe needs one piece.</summary>
    void TakePieces(Account account, int group, List<WORKSHOP_CONDITION_ITEM_INFO> pieces, sGAME_ANS_WORKSHOP_CRAFTING answer)
    {
        (int, int)[] requiredSlots = [.. slots.Select(slot => slot.Key).Where(slot => slot.Group == group).Order()];
        // Both sides are sorted, so the order of the request doesn't matter, but missing, extra
        // and repeated slots are refused. If (7, 1) and (7, 2) are required, (7, 2), (7, 1) passes
        // and (7, 1), (7, 1) doesn't.
        if (!pieces.Select(piece => (piece.conditionGroupID, piece.conditionSubGroupID)).Order().SequenceEqual(requiredSlots))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_WORKSHOP_MATERIAL_COUNT_NOT_ENOUGH);
        foreach (WORKSHOP_CONDITION_ITEM_INFO piece in pieces)
        {
            CraftRequirement[] requirements = [.. slots[(piece.conditionGroupID, piece.conditionSubGroupID)]];
            // The id alone decides what the piece is: gear is tried first, then costumes. A
            // costume with a count of 0 is treated as missing.
            long id = piece.iteminfo.itemUniqueId;
            if (account.All<GEARITEM>()[id] is { } gear)
                answer.paymentItems.Add(TakeGear(account, gear, requirements, answer.skillCardUniqueIds));
            else if (account.All<COSTUME>()[id] is { costumeCount: > 0 } costume)
                answer.paymentItems.Add(TakeCostume(account, costume, requirements));
            else throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOTHING_ITEM);
        }
    }

    /// <param name="freedCards">Receives the id of the skill card in the gear, which the player keeps.</param>
    static ITEM_SIMPLE_INFO TakeGear(Account account, GEARITEM gear, CraftRequirement[] requirements, List<long> freedCards)
    {
        // The card has to be looked up while it is still in the gear, because UseUp frees it and
        // its points are needed below.
        SKILL_CARD? card = GearCards.FindIn(account, gear.itemUniqueId);
        Gears.UseUp(account, gear, freedCards);
        // The overall value is the sum of the gear's stats and its card: stats of 10, 20 and 30
        // with a card of 5 give 65. Stats itself leaves the card out.
        Require(requirements, new CraftPiece(eITEM_TYPE.GEAR, gear.itemId, gear.itemRank, (int)Goods.GetKind(gear))
        {
            Stats = gear.totalAbt, Overall = gear.totalAbt.Sum(stat => stat) + (card is null ? 0 : Goods.GetStat(card)),
            Enchant = gear.enchantCount, Fitting = gear.fittingLevel,
        });
        return new ITEM_SIMPLE_INFO
        {
            itemType = eITEM_TYPE.GEAR, gearType = Goods.GetKind(gear), itemUniqueId = gear.itemUniqueId,
            itemId = gear.itemId
        };
    }

    /// <summary>
    /// Lock and requirements are checked before Clothes.Take removes one piece. Its return value
    /// becomes the count in the answer, and the two errors passed to it are for missing and
    /// equipped costumes.
    /// </summary>
    static ITEM_SIMPLE_INFO TakeCostume(Account account, COSTUME costume, CraftRequirement[] requirements)
    {
        if (costume.isLock) throw new Refusal(eNETWORK_ERROR_MSG.NERR_ITEM_LOCKED);
        Require(requirements, new CraftPiece(eITEM_TYPE.COSTUME, costume.costumeId, costume.costumeRank, costume.costumeType)
        {
            Golfer = Enum.Parse<eCHAR_TYPE>(Goods.Costume(costume.costumeId).Text("CHARACTER_LIMIT")),
        });
        return new ITEM_SIMPLE_INFO
        {
            itemType = eITEM_TYPE.COSTUME, itemUniqueId = costume.itemUniqueId, itemId = costume.costumeId,
            itemCount = Clothes.Take(account, costume, 1, eNETWORK_ERROR_MSG.NERR_NOTHING_ITEM, eNETWORK_ERROR_MSG.NERR_EQUIPPED_ITEM),
        };
    }

    /// <summary>
    /// Shared by gear and costumes, so that both are refused with the same error.
    /// </summary>
    static void Require(CraftRequirement[] requirements, CraftPiece piece)
    {
        if (!CraftRequirement.AreMet(requirements, piece)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_WORKSHOP_NOT_MEET_CONDIITION);
    }
}
