using NetMessage;

namespace Plumefrolic.Tests;

/// <summary>
/// Holes of a match, for a player who judges them: the game against the computer, the server between two players. The strokes that each
/// side needs, the first one's result, and what stands on both cards, where a ball that was left lying costs a stroke.
/// </summary>
static class DecidedHoles
{
    public static TheoryData<int, int, eRESULT, int, int> All => new()
    {
        { 3, 3, eRESULT.DRAW, 3, 3 },
        { 2, 4, eRESULT.WINNER, 2, 3 },
        { 4, 2, eRESULT.LOSE, 3, 2 },
        { 1, 2, eRESULT.WINNER, 1, 2 },
        { 3, 2, eRESULT.LOSE, 3, 2 },
    };
}
