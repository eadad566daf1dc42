using static Plumefrolic.Content.Trade;

namespace Plumefrolic.Content;

/// <summary>All trades that players can repeat without limit: selling, taking apart, opening, choosing, buying, making.</summary>
sealed class Trades(TableBook tables)
{
    static readonly string[] SellableKinds =
        [nameof(eITEM_TYPE.GEAR), nameof(eITEM_TYPE.COSTUME), nameof(eITEM_TYPE.SKILL_CARD), nameof(eITEM_TYPE.GEAR_SCROLL)];

    public IEnumerable<Trade> All() =>
        [.. GetSales(), .. GetDisassemblies(), .. GetBoxOpenings(), .. GetPackageChoices(), .. GetPurchases(), .. GetWorkshopTrades(),
            .. GetPieceExchanges()];

    static Dictionary<Item, double> OneItem(string kind, TableLine row) => new() { [new Item(kind, row["ID"])] = 1 };

    static Dictionary<Item, double> Combine(params IEnumerable<(Item Thing, double Count)> items) =>
        items.Where(item => item.Count > 0).GroupBy(item => item.Thing)
            .ToDictionary(group => group.Key, group => group.Sum(item => item.Count));

    /// <summary>The rank's number, which other tables use.</summary>
    static string GetRank(TableLine row) => $"{(Enum.TryParse(row["RANK"], out eITEM_RANK rank) ? (int)rank : 0)}";

    IEnumerable<Trade> GetSales()
    {
        ILookup<(string, string), double> prices = tables["ITEM_SELL_PRICE_TABLE"].Rows
            .ToLookup(row => (row["TYPE"], row["RANK"]), row => row.Number("RETURN_PRICE_1"));
        foreach (string kind in SellableKinds)
            foreach (TableLine row in tables[ItemKinds.Tables[kind]].Rows)
            {
                double price = prices[(kind, GetRank(row))].FirstOrDefault();
                if (row.Sheet.Has("SELL_COUNT")) price = Math.Max(price, row.Number("SELL_COUNT"));
                yield return new Trade(row, OneItem(kind, row), Combine((Item.Gold, price)));
            }
    }

    IEnumerable<Trade> GetDisassemblies()
    {
        ILookup<(string, string), TableLine> partRows = tables["GEAR_DESTROY_TABLE"].Rows.Where(row => row["ENCHANT_LEVEL"] == "0")
            .ToLookup(row => (row["TYPE"], row["RANK"]));
        // one row holds for all gear
        double bonus = tables["GEAR_DEFINE"].Rows.Sum(static row => row.Number("GEAR_DESTROY_BONUS_RATE")) / 100;
        foreach (TableLine gear in tables["GEAR_TABLE"].Rows)
            if (partRows[(gear["TYPE"], GetRank(gear))].FirstOrDefault() is { } row)
                yield return new Trade(row, OneItem(nameof(eITEM_TYPE.GEAR), gear), Combine(((int[])[1, 2]).Select(i =>
                    (Item.FromRow(row, $"RETURN_TYPE{i}", $"RETURN_ID{i}"), row.Number($"RETURN_COUNT{i}") * (i == 1 ? 1 + bonus : 1)))));
    }

    /// <summary>The average contents of a box.</summary>
    IEnumerable<Trade> GetBoxOpenings()
    {
        ILookup<(string, string), TableLine> bags = tables["LUCKYBAG_TABLE"].Rows.ToLookup(row => (row["NUMBER"], row["GROUP"]));
        foreach (IGrouping<string, TableLine> box in tables["LUCKYBOX_TABLE"].Rows.GroupBy(row => row["ID"]))
            yield return new Trade(box.First(), OneItem(nameof(eITEM_TYPE.LUCKYBOX), box.First()), Combine(
                from row in box
                from content in bags[(row["NUMBER"], row["GROUP"])]
                let chance = row.Number("REWARD_RATE") / 100 * content.Number("REWARD_RATE") / 100
                select (Item.FromRow(content, "TYPE", "REWARD_ID"), chance * content.Number("NCOUNT"))));
    }

    IEnumerable<Trade> GetPackageChoices() => tables["SELECT_PACKAGE_TABLE"].Rows.Select(row =>
        new Trade(row, OneItem(nameof(eITEM_TYPE.SELECT_PACKAGE), row),
            Combine((Item.FromRow(row, "TYPE", "REWARD_ID"), row.Number("NCOUNT")))));

    /// <summary>
    /// Leaves out offers with a time limit or a purchase limit, since they can't be repeated forever. Each purchase also gives a stamp.
    /// </summary>
    IEnumerable<Trade> GetPurchases()
    {
        TableSheet offers = tables["SHOP_TABLE"];
        foreach (TableLine row in offers.Rows.Where(row => row.Number("ACCOUNT_LIMIT") == 0 && row.Number("SALE_CONTROL") == 0))
            yield return new Trade(row, Combine((Item.FromRow(row, "IN_TYPE", "IN_TYPE_ID"), row.Number("IN_NCOUNT"))),
                Combine((Item.FromRow(row, "OUT_TYPE", "OUT_TYPE_ID"), row.Number("OUT_NCOUNT")),
                    (new Item(nameof(eITEM_TYPE.MILEAGE), ""), 1)));
        foreach (TableLine row in tables["SHOP_PAYMENT_REF_TABLE"].Rows)
            if (offers.Rows.FirstOrDefault(offer => offer["TICKET_REF"] == row["ID"]) is { } offer)
                yield return new Trade(row, Combine((Item.FromRow(row, "IN_TYPE", "IN_TYPE_ID"), row.Number("IN_NCOUNT"))),
                    Combine((Item.FromRow(offer, "OUT_TYPE", "OUT_TYPE_ID"), row.Number("OUT_NCOUNT"))));
    }

    IEnumerable<Trade> GetWorkshopTrades()
    {
        ILookup<string, TableLine> goods = tables["WORKSHOP_IN_ITEM_TABLE"].Rows.ToLookup(row => row["IN_ITEM_GROUP_ID"]);
        ILookup<string, TableLine> pieces = tables["WORKSHOP_CONDITION_MATERIAL_TABLE"].Rows.ToLookup(row => row["IN_CM_GROUP_ID"]);
        ILookup<(string, string), TableLine> itemsByRank = ((string[])[nameof(eITEM_TYPE.GEAR), nameof(eITEM_TYPE.COSTUME)])
            .SelectMany(kind => tables[ItemKinds.Tables[kind]].Rows.Select(row => (Kind: kind, Row: row)))
            .ToLookup(item => (item.Kind, GetRank(item.Row)), item => item.Row);
        foreach (TableLine row in tables["WORKSHOP_TABLE"].Rows.Where(row => row.Number("ACCOUNT_LIMIT") == 0))
            yield return new Trade(row,
                Combine(
                [
                    .. goods[row["IN_ITEM_GROUP_ID"]]
                        .Select(goodsRow => (Item.FromRow(goodsRow, "IN_TYPE", "IN_TYPE_ID"), goodsRow.Number("IN_NCOUNT"))),
                    .. pieces[row["IN_CM_GROUP_ID"]].Select(piece => (FindItemOfRank(piece["TYPE"], piece["VALUE"]), 1.0)),
                ]),
                Combine((Item.FromRow(row, "OUT_TYPE", "OUT_TYPE_ID"), row.Number("OUT_NCOUNT"))));

        Item FindItemOfRank(string kind, string rank) => new(kind, itemsByRank[(kind, rank)].FirstOrDefault()?["ID"] ?? "");
    }

    IEnumerable<Trade> GetPieceExchanges() => tables["GEAR_GEARPIECE_EXCHANGE"].Rows.Select(row => new Trade(row,
        Combine((new Item(row["COST_TYPE"], ""), row.Number("COST_COUNT")),
            (new Item(nameof(eITEM_TYPE.GEAR_PIECE), row["MATERIAL_ID"]), row.Number("MATERIAL_COUNT"))),
        OneItem(nameof(eITEM_TYPE.GEAR_PIECE), row)));
}
