namespace Plumefrolic.Server;

/// <summary>The gold and experience for playing a clan war round, as for any other round.</summary>
sealed class WarWages(Levels levels, Perks perks)
{
    /// <param name="holes">The holes as the server has recorded them.</param>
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
    /// Counts the good shots. The bonus from other players and gear is a separate entry. The client adds the points for the player's grade
    /// itself.
    /// </summary>
    public static sGAME_NOT_CLUB_MATCH_MODE_REWARD Count(IReadOnlyList<HolePlay> holes, RoundBonus bonus)
    {
        List<SHOT_POINT_CNT> kinds = [.. holes.SelectMany(static hole => hole.Earned).CountBy(static kind => kind)
            .Select(static kind => new SHOT_POINT_CNT { type = kind.Key, cnt = (byte)Math.Min(kind.Value, byte.MaxValue) })];
        int plain = kinds.Sum(static kind => kind.cnt * StrokePay.PointsFor(kind.type));
        int total = bonus.AddTo((int)holes.Sum(static hole => hole.Points) + kinds.Sum(kind => kind.cnt * bonus.For(kind.type)));
        for (int more = total - plain - bonus.Standing; more > 0; more -= byte.MaxValue) // the largest count of an entry
            kinds.Add(new SHOT_POINT_CNT { type = eSHOT_COMPENSATION.BIRDPOINT_ABILITY, cnt = (byte)Math.Min(more, byte.MaxValue) });
        return new sGAME_NOT_CLUB_MATCH_MODE_REWARD { birdPoint = total, birdPointCntList = kinds };
    }
}
