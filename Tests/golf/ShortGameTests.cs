using System.Numerics;
using Engine;
using pv;
using Q4.GAME;

namespace Plumefrolic.Tests;

/// <summary>A story can begin in the middle of a hole.</summary>
public sealed class ShortGameTests : GolferTest
{
    [Fact]
    public void The_ball_lies_at_its_marker_and_played_strokes_count()
    {
        Vector3 point = CTerrain.Instance.GetTerrainHeightPosition(Vector3.Lerp(CTerrain.Instance.m_sTShotPos, Cup, 0.8f));
        Transform markers = new SceneObject("PRE_POS").Transform, act = new SceneObject("1003").Transform,
            marker = new SceneObject("2").Transform;
        act.SetParent(markers);
        marker.SetParent(act);
        (marker.Position, marker.LocalScale) = (point + Vector3.UnitY * 3f, Vector3.One);
        var shortGame = new ShortGameRecord(new LoadShotRecord { act = 1003, hole = 1, prePosition = 2, shotCnt = 2 });
        shortGame.InitHole(4);
        RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mRecords.PushShotRecord(shortGame);
        Golfer.InitHole();
        Pilot.WaitUntil("the golfer aims", static () => Golfer.PlayerState == PLAYERSTATE.PS_AIM, 20f);
        Assert.InRange(CUtil.GetDistXZ(point, Golfer.m_sBallSourcePosition), 0f, 1.5f);
        Assert.Equal(3, Golfer.GetHoleShotCount());
        Swing();
        WaitForRest();
        Assert.Equal(3, Golfer.Result.StrokeCount);
        Assert.Empty(Pilot.Errors);
    }
}
