/*
 * Checks how CTerrain and its current stage number the holes of a round, for a room's list of hole
 * ids and for a stage begun in its middle. Holes are addressed by their place in the round,
 * counted from 1, and StartExtraHole adds one after the last. CTerrain.Instance is shared, so each
 * test starts its own stage first.
 */
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class StageTests : BallTest
{
    /// <summary>The server names the holes of a room. The one after the last is for a level match.</summary>
    [Theory]
    [InlineData(eMULTI_GAME_MODE.MULTI_GAME_MODE_MATCH, 1010401u)]
    [InlineData(eMULTI_GAME_MODE.MULTI_GAME_MODE_SWITCH_MATCH, 1010101u)]
    public void A_room_plays_the_holes_that_it_was_given(eMULTI_GAME_MODE mode, uint playOffHoleId)
    {
        CTerrain terrain = CTerrain.Instance;
        Assert.True(terrain.StartStageInMultiPlay(new ROOM_INFO
        {
            mode = mode, stageIdx = 1010, holeCount = 3, courseHoleIds = [1010301, 1010201, 1010101, 1010401, 0, 0, 0, 0, 0, 0],
        }));
        Assert.Equal((3, 1010301u), (terrain.GetAllHoleCount(), terrain.mCurStage.GetHoleIDByIndex(1)));

        terrain.mCurStage.StartExtraHole();

        // After three holes the extra one is the fourth. MATCH takes the fourth id of the list,
        // while SWITCH_MATCH repeats the id of hole 3.
        Assert.Equal((playOffHoleId, true), (terrain.mCurStage.GetHoleIDByIndex(4), terrain.mCurStage.IsExtraHole(4)));
    }

    /// <summary>On a course with few short holes, a match may have played them all.</summary>
    [Fact]
    public void A_play_off_on_a_hole_played_before_is_a_separate_hole()
    {
        CTerrain terrain = CTerrain.Instance;
        terrain.StartStageInMultiPlay(new ROOM_INFO
        {
            mode = eMULTI_GAME_MODE.MULTI_GAME_MODE_MATCH, stageIdx = 1010, holeCount = 2,
            courseHoleIds = [1010301, 1010201, 1010301, 0, 0, 0, 0, 0, 0, 0],
        });
        terrain.mCurStage.StartExtraHole();

        // Hole 3 has the same id as hole 1, so a lookup by id would give index 1.
        terrain.StartHole(3);

        Assert.Equal((3, true), (terrain.GetHoleIndex(), terrain.IsExtraHole()));
    }

    [Fact]
    public void A_hole_keeps_its_winds_wherever_the_round_begins()
    {
        CStage stage = CStageData.Instance.GetStage(1010)!;
        CTerrain terrain = CTerrain.Instance;
        terrain.StartStage(stage, 4);
        int[] order = [4, 5, 6, 7, 8, 9, 1, 2, 3];
        Assert.Equal(order.Select(stage.GetDifficulty), Enumerable.Range(1, 9).Select(terrain.mCurStage.GetDifficulty));
        // If these were equal, the comparison above could pass without any shift.
        Assert.NotEqual(stage.GetDifficulty(1), stage.GetDifficulty(4));
    }
}
