namespace Q4;

/// <content>The cup: the loser of a match is out.</content>
public sealed partial class SingleModeData
{
    IEnumerable<SingleLeagueGame> CupGames => regular.Games.Where(static game => game.game_type == eSINGLE_GAME_TYPE.COMPETITION);

    public bool ExistCupMatch => regular.CupRounds > 0;

    /// <summary>How many are left in the cup where the player has come to: 1 for its winner.</summary>
    public int GetMyLastCupGame() => 1 << regular.CupRounds - CupWins;

    /// <summary>The player's place in the cup: 1 for its winner, 2 for the last match, 3 for the one before.</summary>
    public int CupRank => regular.CupRounds - CupWins + 1;

    int CupWins => CupGames.Count(game => Season.Regular.GetValueOrDefault(game.game_index)?.Rank == 1);

    /// <summary>How many play in a round of the cup.</summary>
    public int GetCupMatchRoundName(int order) => 1 << Math.Max(regular.CupRounds - order + 1, 0);

    IEnumerable<SingleLeagueGame> LostCupGames => CupGames.Where(game =>
        Season.Regular.GetValueOrDefault(game.game_index) is { Tries: > 0, Rank: not 1 });

    /// <summary>A round of the cup can be played only by somebody who has won those before.</summary>
    public bool IsOutOfCup => Season.HasLeftCup || LostCupGames.Any();

    /// <summary>The match that put the player out can still be played again, whatever he has played since.</summary>
    public bool HasCupTriesLeft => !Season.HasLeftCup && LostCupGames.Any(match => Season.Regular[match.game_index].Tries < match.Tries);

    /// <summary>
    /// The player hears how a match of the cup has left him. Who wins one and loses the next has come no further, but he is out, and for
    /// good once he has no try left.
    /// </summary>
    /// <returns>False if he knows that already.</returns>
    public bool HearCupMatch()
    {
        int left = GetMyLastCupGame(), standing = !IsOutOfCup ? left : HasCupTriesLeft ? -left : -left - 1;
        if (Season.CupShown == standing) return false;
        Season.CupShown = standing;
        return true;
    }
}
