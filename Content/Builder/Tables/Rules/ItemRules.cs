namespace Plumefrolic.Content;

/// <summary>Whatever a row gives or takes exists, and every thing has a number of its own.</summary>
static class ItemRules
{
    /// <summary>Entries to fairs count from 1, and nothing looks for them among other things.</summary>
    const string OwnNumbers = nameof(eITEM_TYPE.EVENT_TICKET);

    /// <summary>Bags and saved accounts know things by their numbers alone.</summary>
    public static void CheckNumbers(TableBook tables)
    {
        var owners = new Dictionary<string, string>();
        foreach ((string kind, string table) in ItemKinds.Tables.Where(item => item.Key != OwnNumbers))
            foreach (TableLine row in tables[table].Rows)
            {
                string number = row["ID"];
                bool own = owners.TryAdd(number, table) || owners[number] == table;
                row.Need(own, $"{number} is already used in {owners[number]}.");
            }
    }

    public static void CheckNames(TableBook tables)
    {
        Dictionary<string, HashSet<string>> known = ItemKinds.Tables.Where(item => tables[item.Value].Rows.Count > 0)
            .ToDictionary(item => item.Key, item => tables[item.Value].Values("ID"));
        foreach (TableSheet table in tables.All)
            foreach (string kind in table.Columns.Where(column => table.TypeOf(column) == nameof(eITEM_TYPE)))
                if (ItemKinds.NumberBeside(table, kind) is { } number)
                    foreach (TableLine row in table.Rows)
                        if (known.TryGetValue(row[kind], out HashSet<string>? things))
                            row.Need(things.Contains(row[number]), $"{number}: {ItemKinds.Tables[row[kind]]} has no {row[number]}.");
    }

    /// <summary>Players read how many parts gear of a rank falls into at least.</summary>
    public static void CheckParts(TableBook tables)
    {
        ILookup<string, double> remains =
            tables["GEAR_DESTROY_TABLE"].Rows.ToLookup(row => row["RANK"], row => row.Number("RETURN_COUNT1"));
        foreach (TableLine row in tables["GEAR_SKILLPIECE"].Rows)
        {
            double least = remains[row["RANK"]].DefaultIfEmpty().Min();
            row.Need(least == row.Number("SKILLPIECE"), $"SKILLPIECE must be {least}, the least that gear of this rank breaks into.");
        }
    }

    /// <summary>What clothes, cards, caddies and skills do is found by its number, whatever has it.</summary>
    public static void CheckAbilities(TableBook tables)
    {
        const string Number = "ABILITY_ID";
        var owners = new Dictionary<string, string>();
        foreach (TableSheet table in tables.All.Where(table => table.Has(Number)))
            foreach (TableLine row in table.Rows)
                row.Need(owners.TryAdd(row[Number], table.Name), $"{Number} {row[Number]} is already used in {owners[row[Number]]}.");
    }
}
