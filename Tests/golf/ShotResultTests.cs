using NetMessage;
using Q4.GAME;
using static NetMessage.eTERRAIN_TYPE;

namespace Plumefrolic.Tests;

public class ShotResultTests
{
    static ShotResult Judge(eTERRAIN_TYPE from, eTERRAIN_TYPE to, float left, int count, bool putts = false) => new()
    {
        Notice = new sGAME_NOT_GAME_SHOT2 { shotInfo = new SHOT_INFO_EX { startAreaType = (sbyte)from, endAreaType = (sbyte)to } },
        Record = new ShotRecord(), Par = 4, Count = count, IsPutting = putts, Left = left, StartDistanceToCup = 12f,
    };

    [Theory]
    [InlineData(FAIRWAY, GREEN, 0.99f, 2, eSHOT_COMPENSATION.APPROACH_1)]
    [InlineData(EDGE, GREEN, 1f, 2, eSHOT_COMPENSATION.APPROACH_3)]
    [InlineData(FAIRWAY, GREEN, 100f, 2, eSHOT_COMPENSATION.TYPE_MAX)]
    [InlineData(GREEN, GREEN, 0.5f, 3, eSHOT_COMPENSATION.TYPE_MAX)]
    public void An_approach_is_rated_by_the_distance_it_leaves(eTERRAIN_TYPE from, eTERRAIN_TYPE to, float left, int count,
        eSHOT_COMPENSATION kind) =>
        Assert.Equal(kind, Judge(from, to, left, count).Approach);

    [Fact]
    public void Praise_for_a_close_ball_ends_at_par()
    {
        ShotResult near = Judge(FAIRWAY, GREEN, 2f, 4);
        Assert.Equal((false, true, true), (near.IsIncredibleShot, near.IsAmazingShot, near.IsNiceApproach));
        Assert.False((near with { Count = 5 }).IsNiceApproach);
    }

    [Fact]
    public void Only_a_stroke_from_off_the_green_without_the_putter_chips_in()
    {
        Assert.True(Judge(BUNKER, HOLE, 0f, 3).IsChipIn);
        Assert.Equal((true, false), (Judge(BUNKER, GREEN, 1f, 3).IsChipInTry, Judge(BUNKER, GREEN, 1f, 3).IsChipIn));
        ShotResult putt = Judge(EDGE, HOLE, 0f, 3, putts: true);
        Assert.Equal((false, true, eSHOT_COMPENSATION.PUTT_100), (putt.IsChipInTry, putt.IsPuttTry, putt.Putt));
    }
}
