using System.Globalization;

namespace Plumefrolic.Server;

/// <summary>Two boxes whose contents change every season: one always contains a Legend piece, the other only with some luck.</summary>
sealed class SeasonBoxes(TimeProvider clock)
{
    /// <summary>The gear of each line, by rank. Legend lines take turns from season to season.</summary>
    static readonly ILookup<string, int[]> SetsByRank = TableRow.Read("GEAR_TABLE").Where(static row => row.Int("SET_GROUP_ID") > 0)
        .GroupBy(static row => (Rank: row.Text("RANK"), Line: row.Int("SET_GROUP_ID")))
        .ToLookup(static set => set.Key.Rank, static set => set.Select(static row => row.Int("ID")).ToArray());

    readonly Dictionary<eROTATION_GEAR_BOX_TYPE, TableRow> boxes =
        TableRow.Read("SHOP_ROTATION_GEAR_BOX_TABLE").ToDictionary(static row => (eROTATION_GEAR_BOX_TYPE)row.Int("ID"));

    int Season =>
        (int)Math.Floor(
            (clock.Now - DateTime.Parse(boxes[eROTATION_GEAR_BOX_TYPE.eROTATION_GEAR_BOX5].Text("START_TIME"),
                CultureInfo.InvariantCulture))
        .TotalMinutes / boxes[eROTATION_GEAR_BOX_TYPE.eROTATION_GEAR_BOX5].Int("RESET_TIME"));

    static int[] GetLegendaryGear(int season) =>
        SetsByRank[nameof(eITEM_RANK.LEGENDARY)].ElementAt(season % SetsByRank[nameof(eITEM_RANK.LEGENDARY)].Count());

    static int[] GetEpicGear() => [.. SetsByRank[nameof(eITEM_RANK.EPIC)].SelectMany(static set => set)];

    public void GetInfo(Player player, sGAME_REQ_ROTATION_GEAR_BOX_DATA request, sGAME_ANS_ROTATION_GEAR_BOX_DATA answer)
    {
        if (Season < 0) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_OPENED);
        answer.rotationSeason = Season;
        GetLegendaryGear(Season).CopyTo(answer.legendaryGearIDs, 0);
        GetEpicGear().CopyTo(answer.epicGearIDs, 0);
    }

    public void Buy(Player player, sGAME_REQ_ROTATION_GEAR_BOX_BUY request, sGAME_ANS_ROTATION_GEAR_BOX_BUY answer)
    {
        if (request.rotationSeason != Season || !boxes.TryGetValue(request.type, out TableRow? box))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_RE_TRY);
        answer.useItem = Checkout.Pay(player.Account, Prices.Of(box, "IN_TYPE", "IN_TYPE_ID", "IN_NCOUNT")).Single();
        float legendaryRate = box.Float("RATE_5"), epicRate = box.Float("RATE_4");
        int[] pool = Random.Shared.NextSingle() * (legendaryRate + epicRate) < legendaryRate ? GetLegendaryGear(Season) : GetEpicGear();
        answer.rewards = Grant.Pay(player.Account, new Payment(eITEM_TYPE.GEAR, 1, pool[Random.Shared.Next(pool.Length)]));
        GearCapacity.RequireRoom(player.Account);
        Grant.AddStamps(player);
        player.Account.ReportDeed(eMISSION_TYPE.SHOP, eMISSION_SUBTYPE.BUY);
        player.Account.ReportDeed(eMISSION_TYPE.GACHA, eMISSION_SUBTYPE.PLAY);
    }
}
