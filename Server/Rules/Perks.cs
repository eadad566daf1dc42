namespace Plumefrolic.Server;

/// <summary>
/// What golfers bring to a round that makes it pay more: treats that still last, caddies, the cards in their gear and its sets. What
/// several of them bring alike counts once.
/// </summary>
sealed class Perks(Meals meals)
{
    static readonly Dictionary<long, TableRow> Abilities =
        new[] { "BUFF_TABLE", "CADDIE_SKILL_TABLE", "GEAR_SET_ABILITY", "SKILL_CARD_ENCHANT_STAT" }.SelectMany(TableRow.Read)
            .ToDictionary(static row => row.Long("ABILITY_ID"));

    static readonly IReadOnlyList<TableRow> Sets = TableRow.Read("GEAR_SET_TABLE");

    public RoundBonus Of(Account account, IEnumerable<eCHAR_TYPE> deck)
    {
        TableRow[] brought = [.. deck.SelectMany(golfer => BroughtBy(account, (byte)golfer)).Concat(meals.Abilities(account)).Distinct()
            .Select(static id => Abilities.GetValueOrDefault(id)).OfType<TableRow>()];
        return new RoundBonus(Sum("BIRDPOINT"), Sum("PERFECTSHOTBIRDPOINT"), Sum("EXP"));

        int Sum(string effect) => brought.Sum(row => row.Text("EFF_CATEGORY") == effect ? (int)row.Float("VALUE") : 0);
    }

    static IEnumerable<long> BroughtBy(Account account, byte golfer)
    {
        foreach (CADDIE_INFO caddie in account.All<CADDIE_INFO>().Where(caddie => caddie.equipCharSlot == golfer))
        {
            yield return Goods.Caddie(caddie.slotIndex).Long("SKILL_DEFAULT");
            foreach (long trick in caddie.skill) yield return trick;
        }
        GEARITEM[] worn = [.. account.All<GEARITEM>().Where(gear => gear.equipCharSlot == golfer)];
        foreach (GEARITEM gear in worn)
            if (GearCards.In(account, gear.itemUniqueId) is { } card) yield return Goods.AbilityOf(card);
        foreach (TableRow set in Sets)
        {
            int pieces = worn.Count(gear => Goods.Gear(gear.itemId).Int("SET_GROUP_ID") == set.Int("SET_GROUP_ID"));
            if (pieces >= set.Int("SET1_COUNT")) yield return set.Long("SET1_ABILITY_ID1");
            if (pieces >= set.Int("SET2_COUNT")) yield return set.Long("SET2_ABILITY_ID1");
        }
    }
}
