namespace Plumefrolic.Server;

/// <summary>What a golfer's stats owe to neither birth nor gear, in tenths of a point: power, control, impact, mental strength, putting.</summary>
static class StatHelp
{
    const int Tenths = 10;

    static readonly string[] Stats = ["POWER", "CONTROL", "IMPACT", "MENTAL", "PUTT"];

    static readonly ILookup<string, TableRow> Book = TableRow.Read("COSTUME_BOOK_ABILITY_TABLE").ToLookup(static row => row.Text("CHARACTER"));

    /// <summary>The points and tricks of the caddie at the golfer's side.</summary>
    public static int[] Of(CADDIE_INFO caddie)
    {
        int[] help = Sum(Abilities.Find([Goods.Caddie(caddie.slotIndex).Long("SKILL_DEFAULT"), .. caddie.skill]));
        for (int stat = 0; stat < help.Length; stat++) help[stat] += caddie.abt[stat] * Tenths;
        return help;
    }

    /// <summary>What the golfer has learned, and what its clothes in the book are worth.</summary>
    public static int[] Of(Account account, CHARACTER_INFO golfer) =>
        Sum(Abilities.Find(Abilities.LearnedBy(account, golfer.slotIndex)).Concat(Book[$"{(eCHAR_TYPE)golfer.slotIndex}"].Where(row => row.Int("GRADE") <= golfer.costumeBookLevel)));

    static int[] Sum(IEnumerable<TableRow> abilities)
    {
        var help = new int[Stats.Length];
        foreach (TableRow ability in abilities.Where(static row => row.Text("STAT_WRITE") != "NONE"))
        {
            string[] effects = [ability.Text("EFF_CATEGORY"), ability.Text("EFF_CATEGORY_2")];
            for (int stat = 0; stat < help.Length; stat++)
                if (effects.Contains("ALLSTAT") || effects.Contains(Stats[stat])) help[stat] += (int)ability.Float("VALUE") * Tenths;
        }
        return help;
    }
}
