using NetMessage;

namespace Plumefrolic.Tests;

/// <summary>
/// Holes of a match, for both judges: the game against the computer, and the server between two players. Each row has the strokes that the
/// two sides need, the first side's result, and the strokes on both cards, where a ball that was left lying costs one.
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
