/*
 * Checks which recorded holes IsHoleDataValidation accepts and whether a recording survives
 * ReplayJson. The validation cases start from a fresh two-stroke birdie, change it through an
 * Action and compare the verdict with the expected one. The JSON test writes an altered birdie,
 * reads it back, validates it and writes it again.
 */
using NetMessage;
using pv;

namespace Plumefrolic.Tests;

/// <summary>A played hole can only be used for an opponent if it is recorded from the first address to the cup.</summary>
public class ReplayHoleTests
{
    const byte Par = 3;

    /// <summary>
    /// SKILL.COUNT passes as skill2 of a first stroke, where a real skill such as TORNADO is
    /// refused; on the second stroke TORNADO is accepted.
    /// </summary>
    static ReplayShotTimeline CreateStroke(eTERRAIN_TYPE end) => new()
    {
        PlayerActionDataList = [new ReplayPlayerActionData(0.5f, new byte[ReplayPlayerActionData.Length])],
        PlayerShotData = new ReplayPlayerShotData
        {
            Time = 6f,
            ShotInfo1 = new SHOT_INFO1 { ballposx = 1f, balldstz = 90f, skill2 = SKILL.COUNT },
            ShotInfoEx = new SHOT_INFO_EX { ballposx = 1f, ballresultz = 80f, shotType = eSHOT_TYPE.NORMAL, endAreaType = (sbyte)end },
        },
    };

    /// <summary>
    /// Two strokes on a par of 3 make a score of -1, the value that the tests pass in. Strokes and
    /// score must change together: with mScore = 0, three strokes would be expected and only two
    /// are there.
    /// </summary>
    static ReplayHoleData CreateBirdie() => new()
    {
        HoleId = 101, ExtraTimeHoleInfo = ReplayHoleData.NoExtraTime, GameRule = eGAME_RULE.SINGLE_STROKE,
        ShotTimelineList = [CreateStroke(eTERRAIN_TYPE.GREEN), CreateStroke(eTERRAIN_TYPE.HOLE)],
    };

    /// <summary>
    /// On an extra hole, a single stroke that ends on the green is enough, although the score still
    /// says -1 and the ball isn't in the cup.
    /// </summary>
    public static TheoryData<string, Action<ReplayHoleData>, bool> Holes => new()
    {
        { "a birdie", static _ => { }, true },
        { "a hole in one", static hole => hole.ShotTimelineList.RemoveAt(0), false },
        { "a stroke is missing", static hole => hole.HoleRecord.mScore = 0, false },
        { "the ball never came to the cup", static hole => hole.ShotTimelineList[1] = CreateStroke(eTERRAIN_TYPE.GREEN), false },
        { "nothing is known of how it was struck", static hole => hole.ShotTimelineList[0].PlayerActionDataList.Clear(), false },
        { "only what the golfer held is known of a stroke", static hole =>
            hole.ShotTimelineList[0].PlayerActionDataList[0].PlayerActionData[0] = (byte)PLAYERACTION.HAVESPECIALSKILL, false },
        { "it took forever", static hole => hole.ShotTimelineList[1].PlayerShotData.Time = 40f, false },
        { "the time ran out", static hole => hole.ShotTimelineList[0].PlayerShotData.ShotInfoEx.shotType = eSHOT_TYPE.TIMEOVER, false },
        { "a skill from the hole before", static hole => hole.ShotTimelineList[0].PlayerShotData.ShotInfo1.skill2 = SKILL.TORNADO, false },
        { "a skill found on the way", static hole => hole.ShotTimelineList[1].PlayerShotData.ShotInfo1.skill2 = SKILL.TORNADO, true },
        { "a good last shot of an extra hole",
            static hole => (hole.ExtraTimeHoleInfo, hole.ShotTimelineList) = (new(), [CreateStroke(eTERRAIN_TYPE.GREEN)]), true },
        { "a lost last shot of an extra hole",
            static hole => (hole.ExtraTimeHoleInfo, hole.ShotTimelineList) = (new(), [CreateStroke(eTERRAIN_TYPE.UNKNOWN)]), false },
    };

    [Theory]
    [MemberData(nameof(Holes))]
    public void Other_players_meet_only_complete_holes(string description, Action<ReplayHoleData> change, bool isValid)
    {
        ReplayHoleData hole = CreateBirdie();
        // Has to come before the change, because one case overwrites the score with 0.
        hole.HoleRecord.mScore = -1;
        change(hole);
        Assert.True(isValid == hole.IsHoleDataValidation(Par, hole.HoleRecord.mScore), description);
    }

    [Fact]
    public void A_hole_returns_from_the_web_as_it_was_played()
    {
        ReplayHoleData hole = CreateBirdie();
        // Both altered values differ from the zeros of a new array, so an element lost on the way
        // would show.
        hole.ShotTimelineList[1].PlayerShotData.ShotInfoEx.fshotbezier[9, 2] = 12.5f;
        hole.ShotTimelineList[0].PlayerActionDataList[0].PlayerActionData[0] = 12;
        string text = ReplayJson.Write(hole);
        // An enum field is written by its name, but endAreaType is an sbyte and stays a number.
        Assert.Contains("\"GameRule\":\"SINGLE_STROKE\"", text, StringComparison.Ordinal);
        Assert.Contains("\"endAreaType\":9", text, StringComparison.Ordinal);
        Assert.Contains("\"BallPosition\":{\"x\":", text, StringComparison.Ordinal);
        ReplayHoleData read = ReplayJson.Read(text)!;
        // CreateBirdie sets no score, so -1 is given directly.
        Assert.True(read.IsHoleDataValidation(Par, -1));
        Assert.Equal(12.5f, read.ShotTimelineList[1].PlayerShotData.ShotInfoEx.fshotbezier[9, 2]);
        Assert.Equal(12, read.ShotTimelineList[0].PlayerActionDataList[0].PlayerActionData[0]);
        Assert.Equal(text, ReplayJson.Write(read));
    }
}
