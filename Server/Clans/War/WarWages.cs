namespace Plumefrolic.Server;

/// <summary>A round for the clan brings who has played it gold and experience, as any other round does.</summary>
sealed class WarWages(Levels levels, Perks perks)
{
    /// <param name="holes">As the server has seen them played.</param>
    public void Pay(Player player, eCHAR_TYPE golfer, IReadOnlyList<HolePlay> holes)
    {
        PLAY_DECK_INFO deck = GolferCard.DeckOf(player.Account, (byte)golfer);
        if (player.Account.The<WarGear>().Of((byte)golfer) is { } signed)
            (deck.eqGearsInfo, deck.specialGearGroupId) = (signed.eqGearsInfo, signed.specialGearGroupId);
        RoundBonus bonus = perks.Of(player.Account, [deck]);
        sGAME_NOT_CLUB_MATCH_MODE_REWARD wages = Count(holes, bonus);
        wages.exp = RoundPay.ExpFor(wages.birdPoint, bonus);
        wages.fieldBoxRewards = FieldBoxes.Open(player.Account, holes.Count(static hole => hole.HasFoundBox));
        wages.rewards = Grant.Pay(player.Account, new Payment(eITEM_TYPE.GOLD, RoundPay.GoldFor(wages.birdPoint)));
        player.Tell(wages);
        levels.Train(player, [golfer], wages.exp);
    }

    /// <summary>
    /// Counts the good shots. What company and gear have made of them stands beside them as a kind of its own. The game knows by itself
    /// what the player's grade brings.
    /// </summary>
    public static sGAME_NOT_CLUB_MATCH_MODE_REWARD Count(IReadOnlyList<HolePlay> holes, RoundBonus bonus)
    {
        List<SHOT_POINT_CNT> kinds = [.. holes.SelectMany(static hole => hole.Earned).CountBy(static kind => kind)
            .Select(static kind => new SHOT_POINT_CNT { type = kind.Key, cnt = (byte)Math.Min(kind.Value, byte.MaxValue) })];
        int plain = kinds.Sum(static kind => kind.cnt * StrokePay.PointsFor(kind.type));
        int total = bonus.AddTo((int)holes.Sum(static hole => hole.Points) + kinds.Sum(kind => kind.cnt * bonus.For(kind.type)));
        for (int more = total - plain - bonus.Standing; more > 0; more -= byte.MaxValue) // an entry holds no more
            kinds.Add(new SHOT_POINT_CNT { type = eSHOT_COMPENSATION.BIRDPOINT_ABILITY, cnt = (byte)Math.Min(more, byte.MaxValue) });
        return new sGAME_NOT_CLUB_MATCH_MODE_REWARD { birdPoint = total, birdPointCntList = kinds };
    }
}
