namespace Q4;

/// <content>The cup: the loser of a match is out.</content>
public sealed partial class SingleModeData
{
    IEnumerable<SingleLeagueGame> CupGames => regular.Games.Where(static game => game.game_type == eSINGLE_GAME_TYPE.COMPETITION);

    public bool ExistCupMatch => regular.CupRounds > 0;

    /// <summary>The number of players in the cup round that the player has reached; 1 for the winner of the cup.</summary>
    public int GetMyLastCupGame() => 1 << regular.CupRounds - CupWins;

    /// <summary>
    /// The player's place in the cup: 1 for the winner, 2 for the loser of the final, 3 for the losers of the round before.
    /// </summary>
    public int CupRank => regular.CupRounds - CupWins + 1;

    int CupWins => CupGames.Count(game => Season.Regular.GetValueOrDefault(game.game_index)?.Rank == 1);

    /// <summary>How many play in a round of the cup.</summary>
    public int GetCupMatchRoundName(int order) => 1 << Math.Max(regular.CupRounds - order + 1, 0);

    IEnumerable<SingleLeagueGame> LostCupGames => CupGames.Where(game =>
        Season.Regular.GetValueOrDefault(game.game_index) is { Tries: > 0, Rank: not 1 });

    /// <summary>A round of the cup requires victories in all rounds before it.</summary>
    public bool IsOutOfCup => Season.HasLeftCup || LostCupGames.Any();

    /// <summary>Whether the lost match can still be repeated, even if the player has finished other rounds since.</summary>
    public bool HasCupTriesLeft => !Season.HasLeftCup && LostCupGames.Any(match => Season.Regular[match.game_index].Tries < match.MaxTries);

    /// <summary>
    /// Marks the result of a cup match as shown. It consists of the round reached, whether the player is out, and whether that is final
    /// because no tries are left.
    /// </summary>
    /// <returns>False if nothing has changed since the last time.</returns>
    public bool TryUpdateCupStanding()
    {
        int playersLeft = GetMyLastCupGame(), standing = !IsOutOfCup ? playersLeft : HasCupTriesLeft ? -playersLeft : -playersLeft - 1;
        if (Season.CupShown == standing) return false;
        Season.CupShown = standing;
        return true;
    }
}
