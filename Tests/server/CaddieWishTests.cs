using NetMessage;
using Plumefrolic.Server;
using static NetMessage.eTERRAIN_TYPE;

namespace Plumefrolic.Tests;

/// <summary>How a stroke on a par 4 counts for each wish that caddies have in matches.</summary>
public sealed class CaddieWishTests
{
    const int Par = 4;

    /// <param name="strokes">The strokes on the hole, including this one.</param>
    /// <param name="remainingDistance">The remaining distance to the cup, in metres.</param>
    /// <param name="opponentLie">The ground on which the opponent's ball lies.</param>
    [Theory]
    [InlineData("GREEN_FIRST", 2, GREEN, 9f, FAIRWAY, 20, true)]
    [InlineData("GREEN_FIRST", 2, GREEN, 9f, GREEN, 20, false)]
    [InlineData("GREEN_FIRST", 2, GREEN, 9f, HOLE, 20, false)]
    [InlineData("GREEN_FIRST", 2, HOLE, 0f, FAIRWAY, 20, true)]
    [InlineData("PAR", 4, HOLE, 0f, GREEN, 20, true)]
    [InlineData("PAR", 5, HOLE, 0f, GREEN, 20, false)]
    [InlineData("BIRDIE", 3, HOLE, 0f, GREEN, 20, true)]
    [InlineData("BIRDIE", 4, HOLE, 0f, GREEN, 20, false)]
    [InlineData("TIME", 1, SEMIROUGH, 90f, FAIRWAY, 12, true)]
    [InlineData("TIME", 1, SEMIROUGH, 90f, FAIRWAY, 13, false)]
    [InlineData("APPROACH", 2, GREEN, 7.9f, FAIRWAY, 20, true)]
    [InlineData("APPROACH", 2, GREEN, 8f, FAIRWAY, 20, false)]
    [InlineData("APPROACH", 2, HOLE, 0f, FAIRWAY, 20, true)]
    [InlineData("APPROACH", 2, FAIRWAY, 7f, FAIRWAY, 20, false)]
    public void A_stroke_counts_for_a_wish_or_not(string kind, int strokes, eTERRAIN_TYPE lie, float remainingDistance,
        eTERRAIN_TYPE opponentLie,
        int seconds, bool isCounted)
    {
        var wish = new CaddieWish(TableRow.Read("CADDIE_MISSION_LIST_TABLE").First(row => row.Text("MISSION") == kind),
            TableRow.Read("CADDIE_MISSION_RULE_TABLE")[0]);
        HolePlay play = CreatePlay(lie, remainingDistance), opponentPlay = CreatePlay(opponentLie, 5f);
        play.Strokes = strokes;
        Assert.Equal((isCounted, isCounted ? 1 : 0), (wish.CountStroke(play, opponentPlay, Par, seconds), play.FulfilledWishes));
    }

    static HolePlay CreatePlay(eTERRAIN_TYPE lie, float remainingDistance) =>
        new()
        {
            HoledBy = lie == HOLE ? 1 : 0, Shots = { new SHOT_INFO_EX { endAreaType = (sbyte)lie, remainDistance = remainingDistance } }
        };
}
