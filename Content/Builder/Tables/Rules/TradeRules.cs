using static Plumefrolic.Content.Trade;

namespace Plumefrolic.Content;

/// <summary>Checks that no chain of trades increases gold, and that every item can be obtained somewhere.</summary>
static class TradeRules
{
    /// <summary>The number of trades after which the search stops.</summary>
    const int MaxChainLength = 60;

    /// <summary>The most of the value that trades may return. The loss of a tenth is more than luck can make up for.</summary>
    const double MaxReturnFraction = 0.9;

    /// <summary>Everything is worth the most gold that any chain of trades can make of it.</summary>
    public static void CheckGold(TableBook tables)
    {
        Trade[] trades = [.. new Trades(tables).All()];
        var worth = new Dictionary<Item, double> { [Item.Gold] = 1 };
        double GetWorth(IReadOnlyDictionary<Item, double> pile) => pile.Sum(part => part.Value * worth.GetValueOrDefault(part.Key));

        for (int step = 0; step < MaxChainLength; step++)
            foreach (Trade trade in trades)
            {
                double gain = GetWorth(trade.Result) - GetWorth(trade.Cost);
                if (gain <= 0) continue;
                foreach ((Item thing, double count) in trade.Cost)
                    if (thing != Item.Gold)
                        worth[thing] = Math.Max(worth.GetValueOrDefault(thing), worth.GetValueOrDefault(thing) + gain / count);
            }
        foreach (Trade trade in trades.Where(trade => trade.Cost.Count == 1 && trade.Cost.ContainsKey(Item.Gold)))
            trade.Row.Require(GetWorth(trade.Result) < MaxReturnFraction * GetWorth(trade.Cost),
                $"{GetWorth(trade.Cost):0} gold can become {GetWorth(trade.Result):0} gold by buying, opening, taking apart and selling.");
    }

    /// <summary>
    /// Checks that each item occurs in some other table. Gear, clothes and stickers are left out, because their own tables say how players
    /// get them.
    /// </summary>
    public static void CheckSources(TableBook tables)
    {
        string[] kinds =
        [
            "LUCKYBOX_TABLE", "SELECT_PACKAGE_TABLE", "TICKET_TABLE", "PACKAGE_TABLE", "PACKAGE_GRADEUP_TABLE", "PACKAGE_PERIOD_TABLE",
            "GEAR_SCROLL_TABLE", "BUFF_TABLE", "SPEND_ITEM_TABLE", "COSTUME_PIECE_TABLE", "GEAR_GEARPIECE_TABLE", "CADDIE_FOOD_TABLE",
        ];
        Dictionary<string, TableLine> unmentioned = kinds.SelectMany(kind => tables[kind].Rows).DistinctBy(row => row["ID"])
            .ToDictionary(row => row["ID"]);
        foreach (TableSheet table in tables.All)
            foreach (TableLine row in table.Rows)
                foreach (string column in table.Columns)
                    foreach (string number in row[column].Split(' '))
                        if (unmentioned.TryGetValue(number, out TableLine? thing) && thing.Sheet != table) unmentioned.Remove(number);
        foreach ((string number, TableLine row) in unmentioned)
            row.Require(false, $"No other table mentions {number}, so players can't get it.");
    }
}
