namespace Plumefrolic.Server;

/// <summary>A team match that is over, as the one who attacked saw it.</summary>
/// <param name="Player">Who attacked.</param>
/// <param name="Points">Before the match, like those of the opponent.</param>
/// <param name="Record">How it went, as the game told it; empty if it didn't.</param>
readonly record struct TeamRecord(long Id, long Player, long Opponent, DateTime At, eRESULT Result, int Points,
    int Change, int OpponentPoints, string Record);
