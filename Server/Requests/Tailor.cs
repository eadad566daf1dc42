using System.Globalization;

namespace Plumefrolic.Server;

/// <summary>Combines three garments or fabrics into one garment, and upgrades single garments.</summary>
sealed class Tailor(TimeProvider clock)
{
    const int HundredPercent = 100;

    static readonly eITEM_RANK[] ResultRanks = [eITEM_RANK.RARE, eITEM_RANK.EPIC, eITEM_RANK.LEGENDARY];

    static readonly Dictionary<int, eITEM_RANK> FabricRanks = TableRow.Read("COSTUME_PIECE_TABLE")
        .ToDictionary(row => row.Int("ID"), row => Enum.Parse<eITEM_RANK>(row.Text("RANK")));

    readonly IReadOnlyList<TableRow> rules = TableRow.Read("COSTUME_COMBINE_RULE_TABLE");

    /// <summary>The first row is a placeholder.</summary>
    readonly TableRow[] grades = [.. TableRow.Read("COSTUME_COMBINE_GRADE_TABLE").Skip(1)];

    readonly Dictionary<(int Season, int Rank, eCOSTUME_TYPE Kind), float> points = TableRow.Read("COSTUME_COMBINE_POINT_TABLE")
        .ToDictionary(row => (row.Int("SEASON_ID"), row.Int("RANK"), Enum.Parse<eCOSTUME_TYPE>(row.Text("COSTUME_TYPE"))),
            row => row.Float("POINT"));

    /// <summary>The possible results are the garments that the game announces in its popup.</summary>
    readonly ILookup<(int Season, eITEM_RANK Rank), int> prizes = TableRow.Read("COSTUME_COMBINE_POPUP_TABLE")
        .SelectMany(static row => Clothes.GetPieces(row).Select(id => (Season: row.Int("SEASON_ID"), Id: id)))
        .ToLookup(static piece => (piece.Season, Enum.Parse<eITEM_RANK>(Goods.Costume(piece.Id).Text("RANK"))), static piece => piece.Id);

    readonly Dictionary<(eCOSTUME_TYPE, int Rank), TableRow> improvements = TableRow.Read("COSTUME_UPGRADE_TABLE")
        .ToDictionary(row => (Enum.Parse<eCOSTUME_TYPE>(row.Text("TYPE")), row.Int("RANK")));

    public void ListFabrics(Player player, sGAME_REQ_COSTUME_PIECE_INFO request, sGAME_ANS_COSTUME_PIECE_INFO answer) =>
        answer.costumePieceInfo = Inventory.GetPiles(player, eITEM_TYPE.COSTUME_PIECE, ToInfo);

    static COSTUME_PIECE ToInfo(Pile pile) =>
        new() { itemUniqueId = pile.Id, itemId = pile.ItemId, itemRank = FabricRanks.GetValueOrDefault(pile.ItemId), itemCnt = pile.Count };

    public void Combine(Player player, sGAME_REQ_COSTUME_COMBINE request, sGAME_ANS_COSTUME_COMBINE answer)
    {
        Account account = player.Account;
        TableRow rule = rules.FirstOrDefault(row => row.Text("COMBINE_TYPE") == $"{request.combineType}" && IsActive(row))
            ?? throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        int season = rule.Int("SEASON_GRADE");
        long count = request.combineCostumeList.Sum(static part => (long)part.itemCount)
            + request.combineCostumePieceList.Sum(static part => (long)part.itemCnt);
        if (count != SIZE_DEFINE.MAX_COSTUME_COMBINE) throw new Refusal(eNETWORK_ERROR_MSG.NERR_COSTUME_COMBINE_MATERIAL_LACK);

        float value = 0f;
        foreach (COSTUME_SIMPLE_INFO part in request.combineCostumeList) value += part.itemCount * UseUp(account, part, season);
        foreach (COSTUME_PIECE part in request.combineCostumePieceList)
            value += part.itemCnt * UseUp(account, part, season, answer.remainPieceMaterials);
        if (rule.Int("IN_NCOUNT") > 0)
        {
            Pile tickets = Checkout.Take(account, new Payment(eITEM_TYPE.TICKET, rule.Int("IN_NCOUNT"), rule.Int("TICKET_ID")));
            (answer.ticketItemUniqueId, answer.remainTicketCount) = (tickets.Id, tickets.Count);
        }
        int[] candidates = [.. prizes[(rule.Int("SEASON_POPUP"), Draw(season, value))]];
        answer.combineResultCostume = Clothes.CreateSingle(Clothes.Add(account, candidates[Random.Shared.Next(candidates.Length)], 1));
        answer.combineType = request.combineType;
        account.ReportDeed(eMISSION_TYPE.CLOTH, eMISSION_SUBTYPE.GET);
        account.ReportDeed(eMISSION_TYPE.CLOTH, Enum.Parse<eMISSION_SUBTYPE>($"{(eITEM_RANK)answer.combineResultCostume.costumeRank}"));
    }

    bool IsActive(TableRow rule) => rule.Text("COMBINE_TYPE") == nameof(eCOSTUME_COMBINE_TYPE.NORMAL)
        || DateTime.TryParse(rule.Text("START_DAY"), CultureInfo.InvariantCulture, out DateTime start)
        && DateTime.TryParse(rule.Text("END_DAY"), CultureInfo.InvariantCulture, out DateTime end) && start < clock.Now && clock.Now < end;

    /// <returns>The value of one garment.</returns>
    float UseUp(Account account, COSTUME_SIMPLE_INFO part, int season)
    {
        COSTUME costume = account.All<COSTUME>()[part.itemUniqueId] ?? throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOTHING_ITEM);
        float value = GetValue(season, (eITEM_RANK)costume.costumeRank, (eCOSTUME_TYPE)costume.costumeType);
        Clothes.Take(account, costume, part.itemCount, eNETWORK_ERROR_MSG.NERR_COSTUME_COMBINE_MATERIAL_LACK,
            eNETWORK_ERROR_MSG.NERR_COSTUME_COMBINE_EQUIPPED);
        return value;
    }

    float UseUp(Account account, COSTUME_PIECE part, int season, List<COSTUME_PIECE> remainingFabrics)
    {
        if (part.itemCnt < 1 || account.All<Pile>()[part.itemUniqueId] is not { Kind: eITEM_TYPE.COSTUME_PIECE } pile)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOTHING_ITEM);
        Checkout.Take(account, new Payment(eITEM_TYPE.COSTUME_PIECE, part.itemCnt, pile.ItemId));
        remainingFabrics.Add(ToInfo(pile));
        return GetValue(season, FabricRanks[pile.ItemId], eCOSTUME_TYPE.COSTUME_PIECE);
    }

    float GetValue(int season, eITEM_RANK rank, eCOSTUME_TYPE kind) => rank < eITEM_RANK.PREMIUM
        ? throw new Refusal(eNETWORK_ERROR_MSG.NERR_COSTUME_COMBINE_NOT_ENOUGH_RANK) : points.GetValueOrDefault((season, (int)rank, kind));

    eITEM_RANK Draw(int season, float value)
    {
        TableRow grade = grades.LastOrDefault(row => row.Int("SEASON_ID") == season && row.Float("POINT") <= value)
            ?? throw new Refusal(eNETWORK_ERROR_MSG.NERR_COSTUME_COMBINE_NOT_ENOUGH_RANK);
        float roll = Random.Shared.NextSingle() * ResultRanks.Sum(GetChance);
        return Array.Find(ResultRanks, rank => (roll -= GetChance(rank)) < 0f) is > eITEM_RANK.NONE and var drawn
            ? drawn : ResultRanks.Last(rank => GetChance(rank) > 0f);

        float GetChance(eITEM_RANK rank) => grade.Float($"RANK_{(int)rank}_RATE");
    }

    /// <summary>Tries to upgrade one garment of the pile. If that fails, only the price is lost, and the answer has no result.</summary>
    public void Improve(Player player, sGAME_REQ_COSTUME_UPGRADE request, sGAME_ANS_COSTUME_UPGRADE answer)
    {
        Account account = player.Account;
        COSTUME costume = account.All<COSTUME>()[request.costumeUniqueId] ?? throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOTHING_ITEM);
        if (!improvements.TryGetValue(((eCOSTUME_TYPE)costume.costumeType, costume.costumeRank), out TableRow? step))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_WRONG_UPGRADE_TRY);
        if (costume is { costumeCount: 1, costumeEquipCharSlot: not SIZE_DEFINE.NOT_EQUIP })
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_EQUIPPED_ITEM);
        Pile payment = Checkout.Take(account, Prices.Of(step, "COST_TYPE", "COST_ID", "COST_COUNT"));
        answer.payment =
            new ITEM_SIMPLE_INFO { itemType = payment.Kind, itemUniqueId = payment.Id, itemId = payment.ItemId, itemCount = payment.Count };
        answer.materialCostume = new COSTUME_SIMPLE_INFO { itemUniqueId = costume.itemUniqueId, itemCount = costume.costumeCount };

        int roll = Random.Shared.Next(HundredPercent), twoRanksRate = step.Int("RATE_2_UP");
        int gain = roll < twoRanksRate ? 2 : roll < twoRanksRate + step.Int("RATE_1_UP") ? 1 : 0;
        if (gain == 0) return;
        answer.materialCostume.itemCount = Clothes.Remove(account, costume, 1);
        COSTUME upgraded = Clothes.Add(account, costume.costumeId, 1, (eITEM_RANK)(costume.costumeRank + gain));
        if (costume.isLock) account.All<COSTUME>().Change(upgraded.itemUniqueId, static changed => changed.isLock = true);
        answer.resultCostume = Clothes.CreateSingle(upgraded);
    }
}
