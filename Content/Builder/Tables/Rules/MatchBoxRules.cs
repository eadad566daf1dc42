namespace Plumefrolic.Content;

/// <summary>Checks that match boxes contain exactly what their description says.</summary>
static class MatchBoxRules
{
    public static void CheckPromises(TableBook tables)
    {
        foreach (TableLine box in tables["MATCH_BOX_INFO_TABLE"].Rows)
        {
            TableLine[] promises =
                [.. tables["MATCH_BOX_POPUP_TABLE"].Rows.Where(row => row["BOX_TYPE"] == box["BOX_TYPE"]
                    && row["BOX_LV"] == box["BOX_LV"])];
            HashSet<string> bags =
                [.. tables["LUCKYBOX_TABLE"].Rows.Where(row => row["ID"] == box["REWARD_ID"]).Select(row => row["NUMBER"])];
            TableLine[] contents = [.. tables["LUCKYBAG_TABLE"].Rows.Where(row => bags.Contains(row["NUMBER"]))];
            foreach (TableLine promise in promises)
            {
                double[] counts = [.. contents.Where(row => IsSameReward(row, promise)).Select(row => row.Number("NCOUNT"))];
                promise.Require(counts.Length > 0 && counts.Min() == promise.Number("MIN_NCOUNT")
                    && counts.Max() == promise.Number("MAX_NCOUNT"),
                    counts.Length == 0 ? "No box of that kind and level holds this."
                        : $"The boxes hold {counts.Min()} to {counts.Max()} of this.");
            }
            foreach (TableLine item in contents.Where(static row => row["TYPE"] != "GEAR")) // one piece stands for all gear of its rank
                item.Require(promises.Any(promise => IsSameReward(item, promise)),
                    "The list of the match box's contents doesn't mention this.");
        }
    }

    static bool IsSameReward(TableLine item, TableLine promise) =>
        item["TYPE"] == promise["TYPE"] && item["REWARD_ID"] == promise["REWARD_ID"];
}
