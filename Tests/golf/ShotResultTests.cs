/*
 * Checks how a ShotResult rates one stroke: points for approaches and putts, praise for close
 * balls, and chip-ins. CreateResult builds each result from two terrain types, the remaining
 * distance and the stroke count, and the tests only read properties worked out from these.
 */
using NetMessage;
using Q4.GAME;
using static NetMessage.eTERRAIN_TYPE;

namespace Plumefrolic.Tests;

public class ShotResultTests
{
    /// <summary>
    /// Par is fixed at 4 and the start distance at 12 m, so a count of 5 means over par. The
    /// terrain types are cast to sbyte, as the notice stores them.
    /// </summary>
    static ShotResult CreateResult(eTERRAIN_TYPE from, eTERRAIN_TYPE to, float remainingDistance, int count, bool isPutting = false) =>
        new()
        {
            Notice = new sGAME_NOT_GAME_SHOT2 { shotInfo = new SHOT_INFO_EX { startAreaType = (sbyte)from, endAreaType = (sbyte)to } },
            Record = new ShotRecord(), Par = 4, StrokeCount = count, IsPutting = isPutting, EndDistanceToCup = remainingDistance,
            StartDistanceToCup = 12f,
        };

    /// <summary>
    /// The second case pins the limit: 0.99 m still earns APPROACH_1, but exactly 1 m no longer
    /// does. TYPE_MAX is expected where no approach points are due.
    /// </summary>
    [Theory]
    [InlineData(FAIRWAY, GREEN, 0.99f, 2, eSHOT_COMPENSATION.APPROACH_1)]
    [InlineData(EDGE, GREEN, 1f, 2, eSHOT_COMPENSATION.APPROACH_3)]
    [InlineData(FAIRWAY, GREEN, 100f, 2, eSHOT_COMPENSATION.TYPE_MAX)]
    [InlineData(GREEN, GREEN, 0.5f, 3, eSHOT_COMPENSATION.TYPE_MAX)]
    public void An_approach_is_rated_by_the_distance_it_leaves(eTERRAIN_TYPE from, eTERRAIN_TYPE to, float remainingDistance, int count,
        eSHOT_COMPENSATION expected) =>
        Assert.Equal(expected, CreateResult(from, to, remainingDistance, count).ApproachPoint);

    [Fact]
    public void Praise_for_a_close_ball_ends_at_par()
    {
        ShotResult closeShot = CreateResult(FAIRWAY, GREEN, 2f, 4);
        Assert.Equal((false, true, true), (closeShot.IsIncredibleShot, closeShot.IsAmazingShot, closeShot.IsNiceApproach));
        Assert.False((closeShot with { StrokeCount = 5 }).IsNiceApproach);
    }

    [Fact]
    public void Only_a_stroke_from_off_the_green_without_the_putter_chips_in()
    {
        Assert.True(CreateResult(BUNKER, HOLE, 0f, 3).IsChipIn);
        Assert.Equal((true, false), (CreateResult(BUNKER, GREEN, 1f, 3).IsChipInTry, CreateResult(BUNKER, GREEN, 1f, 3).IsChipIn));
        ShotResult putt = CreateResult(EDGE, HOLE, 0f, 3, isPutting: true);
        Assert.Equal((false, true, eSHOT_COMPENSATION.PUTT_100), (putt.IsChipInTry, putt.IsPuttTry, putt.PuttPoint));
    }
}
