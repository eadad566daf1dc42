namespace Plumefrolic.Server;

/// <summary>The gold and experience for playing a clan war round, as for any other round.</summary>
sealed class WarWages(Levels levels, Perks perks)
{
    /// <param name="holes">The holes as the server has recorded them.</param>
    public void Pay(Player player, eCHAR_TYPE golfer, IReadOnlyList<HolePlay> holes)
    {
        PLAY_DECK_INFO deck = GolferInfo.CreateDeck(player.Account, (byte)golfer);
        if (player.Account.Get<WarGear>().Of((byte)golfer) is { } registered)
            (deck.eqGearsInfo, deck.specialGearGroupId) = (registered.eqGearsInfo, registered.specialGearGroupId);
        RoundBonus bonus = perks.Of(player.Account, [deck]);
        sGAME_NOT_CLUB_MATCH_MODE_REWARD notice = CreateNotice(holes, bonus);
        notice.exp = RoundPay.ExpFor(notice.birdPoint, bonus);
        notice.fieldBoxRewards = FieldBoxes.Open(player.Account, holes.Count(static hole => hole.HasFoundBox));
        notice.rewards = Grant.Pay(player.Account, new Payment(eITEM_TYPE.GOLD, RoundPay.GoldFor(notice.birdPoint)));
        player.Tell(notice);
        levels.AddExp(player, [golfer], notice.exp);
    }

    /// <summary>
    /// Counts the good shots. The bonus from other players and gear is a separate entry. The client adds the points for the player's grade
    /// itself.
    /// </summary>
    public static sGAME_NOT_CLUB_MATCH_MODE_REWARD CreateNotice(IReadOnlyList<HolePlay> holes, RoundBonus bonus)
    {
        List<SHOT_POINT_CNT> shotCounts = [.. holes.SelectMany(static hole => hole.GoodShots).CountBy(static kind => kind)
            .Select(static kind => new SHOT_POINT_CNT { type = kind.Key, cnt = (byte)Math.Min(kind.Value, byte.MaxValue) })];
        int basePoints = shotCounts.Sum(static kind => kind.cnt * StrokePay.PointsFor(kind.type));
        int total = bonus.AddTo((int)holes.Sum(static hole => hole.BirdPoints) + shotCounts.Sum(kind => kind.cnt * bonus.For(kind.type)));
        // the largest count of an entry
        for (int bonusPoints = total - basePoints - bonus.GradePoints; bonusPoints > 0; bonusPoints -= byte.MaxValue)
            shotCounts.Add(new SHOT_POINT_CNT
            {
                type = eSHOT_COMPENSATION.BIRDPOINT_ABILITY, cnt = (byte)Math.Min(bonusPoints, byte.MaxValue)
            });
        return new sGAME_NOT_CLUB_MATCH_MODE_REWARD { birdPoint = total, birdPointCntList = shotCounts };
    }
}
