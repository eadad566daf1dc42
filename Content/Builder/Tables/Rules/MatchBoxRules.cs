namespace Plumefrolic.Content;

/// <summary>Match boxes hold what players read about them.</summary>
static class MatchBoxRules
{
    public static void CheckPromises(TableBook tables)
    {
        foreach (TableLine promise in tables["MATCH_BOX_POPUP_TABLE"].Rows)
        {
            string? box = tables["MATCH_BOX_INFO_TABLE"].Rows
                .FirstOrDefault(row => row["BOX_TYPE"] == promise["BOX_TYPE"] && row["BOX_LV"] == promise["BOX_LV"])?["REWARD_ID"];
            HashSet<string> bags = [.. tables["LUCKYBOX_TABLE"].Rows.Where(row => row["ID"] == box).Select(row => row["NUMBER"])];
            double[] counts = [.. tables["LUCKYBAG_TABLE"].Rows
                .Where(row => bags.Contains(row["NUMBER"]) && row["TYPE"] == promise["TYPE"] && row["REWARD_ID"] == promise["REWARD_ID"])
                .Select(row => row.Number("NCOUNT"))];
            promise.Need(counts.Length > 0 && counts.Min() == promise.Number("MIN_NCOUNT") && counts.Max() == promise.Number("MAX_NCOUNT"),
                counts.Length == 0 ? "No box of that kind and level holds this." : $"The boxes hold {counts.Min()} to {counts.Max()} of this.");
        }
    }
}
