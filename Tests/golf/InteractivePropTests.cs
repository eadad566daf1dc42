using System.Numerics;
using Engine;
using NetMessage;
using Plumefrolic.Content;

namespace Plumefrolic.Tests;

public sealed class InteractivePropTests : BallTest
{
    [Fact]
    public void The_letterbox_delivers_a_ball_near_the_green()
    {
        Vector3 cup = LoadHole(ReadHoleScene(9, "c04"));
        Vector3 letterbox = CTerrain.Instance.m_sPortalInObject!.Transform.Position;
        Vector3 pipe = CTerrain.Instance.m_sPortalOutObject!.Transform.Position;

        Ball.SetPosition(letterbox - Vector3.UnitZ * 15f, false);
        Play(Ball, eCLUB_TYPE.CT_7I, new ShotLaunch(0f, 0f, 0f, 0.03f, 0f, 0f), letterbox);

        Vector3 rest = Ball.BallStoppedPosition;
        Assert.InRange(Vector3.Distance(rest, pipe), 15f, 70f);
        Assert.True(Vector3.Distance(rest, cup) < 35f, $"it rests at {rest}, the cup is at {cup}");
        Ball.ReplayPhysics(isSimulate: true, 100f, stopAtTerrainBound: false);
        Assert.False(Ball.HasHitSolidObject, "the letterbox counts as an obstacle");
    }

    [Fact]
    public void A_trampoline_throws_a_ball_back_up()
    {
        LoadHole(ReadHoleScene(4, "c12"));
        SceneObject trampoline = Assert.Single(Scenes.FindTagged($"{HoleScene.Bouncer}_{InteractiveProps.Trampoline}"));
        Vector3[] corners = trampoline.Get<MeshCollider>()!.Corners;
        (Vector3 min, Vector3 max) = (corners.Aggregate(Vector3.Min), corners.Aggregate(Vector3.Max));
        Vector3 center = ((min + max) / 2f) with { Y = max.Y };

        Launch(center + Vector3.UnitY * 12f, speed: 0f);

        int landingIndex = Array.FindIndex(Ball.m_sBallPosRecord, point => point.Y < center.Y + 1f);
        float highestBounce = Ball.m_sBallPosRecord[landingIndex..(landingIndex + 200)].Max(static point => point.Y);
        Assert.InRange(highestBounce, center.Y + 2.5f, center.Y + 11f);
    }
}
