using NetMessage;

namespace Plumefrolic.Tests;

public sealed class StageTests : BallTest
{
    /// <summary>A room names its holes; the one after the last waits for a match that is level.</summary>
    [Theory]
    [InlineData(eMULTI_GAME_MODE.MULTI_GAME_MODE_MATCH, 1010401u)]
    [InlineData(eMULTI_GAME_MODE.MULTI_GAME_MODE_SWITCH_MATCH, 1010101u)]
    public void A_room_plays_the_holes_that_it_was_given(eMULTI_GAME_MODE mode, uint playOff)
    {
        CTerrain terrain = CTerrain.Instance;
        Assert.True(terrain.StartStageInMultiPlay(new ROOM_INFO
        {
            mode = mode, stageIdx = 1010, holeCount = 3, courseHoleIds = [1010301, 1010201, 1010101, 1010401, 0, 0, 0, 0, 0, 0],
        }));
        Assert.Equal((3, 1010301u), (terrain.GetAllHoleCount(), terrain.mCurStage.GetHoleIDByIndex(1)));

        terrain.mCurStage.StartExtraHole();

        Assert.Equal((playOff, true), (terrain.mCurStage.GetHoleIDByIndex(4), terrain.mCurStage.IsExtraHole(4)));
    }
}
