namespace Plumefrolic.Content;

/// <summary>Checks that a stamp card's tab is visible exactly as long as the server gives stamps.</summary>
static class StampRules
{
    public static void CheckTimes(TableBook tables)
    {
        foreach (TableLine tab in tables["POPUP_TABLE"].Rows.Where(static row => row["TAP_TYPE"] == "BIRDIE_STAMP"))
            foreach (TableLine card in tables["BIRDIE_STAMP_RULE_TABLE"].Rows.Where(row => row["ID"] == tab["SHOP_ID"]))
                foreach (string day in (string[])["START_DAY", "END_DAY"])
                    tab.Require(tab[day] == card[day], $"{day} is {tab[day]}, but {card[day]} on card {card["ID"]}.");
    }
}
