namespace Plumefrolic.Server;

/// <summary>
/// The bonuses on a golfer's stats in tenths of a point, without those from single pieces of gear. The order is power, control, impact,
/// mental strength, putting.
/// </summary>
static class StatBonuses
{
    static readonly ILookup<string, TableRow> CostumeBook = TableRow.Read("COSTUME_BOOK_ABILITY_TABLE")
        .ToLookup(static row => row.Text("CHARACTER"));

    static readonly IReadOnlyList<TableRow> Outfits = TableRow.Read("COSTUME_GRADE_SET_TABLE");

    /// <summary>From the training points and skills of the golfer's caddie.</summary>
    public static int[] Of(CADDIE_INFO caddie)
    {
        int[] bonuses = Sum(Abilities.Find([Goods.Caddie(caddie.slotIndex).Long("SKILL_DEFAULT"), .. caddie.skill]));
        for (int stat = 0; stat < bonuses.Length; stat++) bonuses[stat] += caddie.abt[stat] * AbilityStats.TenthsPerPoint;
        return bonuses;
    }

    /// <summary>From the skills that the golfer has learned, and from the costume book.</summary>
    public static int[] Of(Account account, CHARACTER_INFO golfer) =>
        Sum(Abilities.Find(Abilities.LearnedBy(account, golfer.slotIndex))
            .Concat(CostumeBook[$"{(eCHAR_TYPE)golfer.slotIndex}"].Where(row => row.Int("GRADE") <= golfer.costumeBookLevel)));

    /// <summary>From sets of gear and from clothes of the same rank, in addition to each piece.</summary>
    public static int[] OfSets(PLAY_DECK_INFO golfer) =>
        Sum(Abilities.Find(Abilities.OfSets(golfer)).Concat(Outfits.Where(outfit => IsReached(outfit, golfer.costumeRank)).Take(1)));

    /// <summary>A complete outfit only counts for the bonus that requires a complete one.</summary>
    static bool IsReached(TableRow outfit, byte[] ranks)
    {
        int worn = ranks.Count(rank => rank == outfit.Int("RANK")), count = outfit.Int("COUNT");
        return worn >= count && (worn < ranks.Length || count == ranks.Length);
    }

    static int[] Sum(IEnumerable<TableRow> abilities) => AbilityStats.Sum(abilities.Where(static row => row.Text("STAT_WRITE") != "NONE")
        .Select(static row => (Enum.Parse<eABILITY_EFFECT>(row.Text("EFF_CATEGORY")), row.Float("VALUE"))));
}
