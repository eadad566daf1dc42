namespace Plumefrolic.Content;

/// <summary>Checks that all items that a row gives or takes exist, and that item numbers are unique.</summary>
static class ItemRules
{
    /// <summary>Event tickets have numbers of their own, from 1, because nothing looks them up among other items.</summary>
    const string SeparatelyNumberedKind = nameof(eITEM_TYPE.EVENT_TICKET);

    /// <summary>Bags and saved accounts identify items by their number alone.</summary>
    public static void CheckNumbers(TableBook tables)
    {
        var owners = new Dictionary<string, string>();
        foreach ((string kind, string table) in ItemKinds.Tables.Where(item => item.Key != SeparatelyNumberedKind))
            foreach (TableLine row in tables[table].Rows)
            {
                string number = row["ID"];
                bool isFree = owners.TryAdd(number, table) || owners[number] == table;
                row.Require(isFree, $"{number} is already used in {owners[number]}.");
            }
    }

    public static void CheckNames(TableBook tables)
    {
        Dictionary<string, HashSet<string>> itemNumbers = ItemKinds.Tables.Where(item => tables[item.Value].Rows.Count > 0)
            .ToDictionary(item => item.Key, item => tables[item.Value].Values("ID"));
        foreach (TableSheet table in tables.All)
            foreach (string kind in table.Columns.Where(column => table.GetType(column) == nameof(eITEM_TYPE)))
                if (ItemKinds.FindNumberColumn(table, kind) is { } number)
                    foreach (TableLine row in table.Rows)
                        if (itemNumbers.TryGetValue(row[kind], out HashSet<string>? numbers))
                            row.Require(numbers.Contains(row[number]), $"{number}: {ItemKinds.Tables[row[kind]]} has no {row[number]}.");
    }

    /// <summary>Checks the minimum number of parts that the game shows for dismantling gear of each rank.</summary>
    public static void CheckParts(TableBook tables)
    {
        ILookup<string, double> partCounts =
            tables["GEAR_DESTROY_TABLE"].Rows.ToLookup(row => row["RANK"], row => row.Number("RETURN_COUNT1"));
        foreach (TableLine row in tables["GEAR_SKILLPIECE"].Rows)
        {
            double min = partCounts[row["RANK"]].DefaultIfEmpty().Min();
            row.Require(min == row.Number("SKILLPIECE"), $"SKILLPIECE must be {min}, the least that gear of this rank breaks into.");
        }
    }

    /// <summary>Abilities of clothes, cards, caddies and skills are looked up by number, whichever table they are in.</summary>
    public static void CheckAbilities(TableBook tables)
    {
        const string Number = "ABILITY_ID";
        var owners = new Dictionary<string, string>();
        foreach (TableSheet table in tables.All.Where(table => table.Has(Number)))
            foreach (TableLine row in table.Rows)
                row.Require(owners.TryAdd(row[Number], table.Name), $"{Number} {row[Number]} is already used in {owners[row[Number]]}.");
    }
}
