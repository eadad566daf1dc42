namespace Plumefrolic.Content;

/// <summary>Checks that a package's window lists all its contents in the same order.</summary>
static class PackageRules
{
    public static void CheckLines(TableBook tables)
    {
        ILookup<string, TableLine> listedLines = tables["SHOP_POPUP_TABLE"].Rows.ToLookup(static line => line["ID"]);
        foreach ((string table, string count) in ((string, string)[])[("PACKAGE_TABLE", "NCOUNT"), ("PACKAGE_PERIOD_TABLE", "OUT_NCOUNT"),
            ("PACKAGE_GRADEUP_TABLE", "OUT_NCOUNT")])
            foreach (IGrouping<string, TableLine> package in tables[table].Rows.GroupBy(static item => item["ID"]))
                package.First()
                    .Require(package.Select(item => item[count])
                        .SequenceEqual(listedLines[package.Key].Select(static line => line["COUNT"])),
                        $"SHOP_POPUP_TABLE doesn't list what {package.Key} holds.");
    }
}
