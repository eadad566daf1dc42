namespace Plumefrolic.Server;

/// <summary>
/// Determines the bonuses on a round's rewards from active meals and the golfers' abilities. An ability that several golfers have counts
/// once.
/// </summary>
sealed class Perks(Meals meals)
{
    public RoundBonus Of(Account account, IEnumerable<eCHAR_TYPE> deck) =>
        Of(account, deck.Select(golfer => GolferInfo.CreateDeck(account, (byte)golfer)));

    /// <param name="golfers">The golfers, with the gear and the talents that count in the round.</param>
    public RoundBonus Of(Account account, IEnumerable<PLAY_DECK_INFO> golfers)
    {
        IEnumerable<long> abilityIds = golfers.SelectMany(Abilities.Of).Concat(meals.AbilitiesOf(account));
        var bonus = new RoundBonus();
        foreach (TableRow ability in Abilities.Find(abilityIds.Distinct()))
            bonus.Add(Enum.Parse<eABILITY_EFFECT>(ability.Text("EFF_CATEGORY")), (int)ability.Float("VALUE"));
        return bonus;
    }
}
