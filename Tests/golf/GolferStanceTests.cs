using System.Numerics;
using Engine;
using Xunit;

namespace Plumefrolic.Tests;

public sealed class GolferStanceTests : GolferTest
{
    [Fact]
    public void A_golfer_without_room_beside_the_ball_plays_left_handed_until_there_is_room_again()
    {
        LayBall(150f);
        Vector3 usual = Golfer.Transform.Position;
        Assert.False(Golfer.m_bMirrorState);

        var builder = new MeshBuilder();
        builder.Ball(usual + Vector3.UnitY * 0.7f, 0.25f, Rgba.White, 12);
        var tree = new RayCollider("coll_TREE", Layers.Number("Object"), [.. builder.Indices.Select(corner => builder.Vertices[corner].Position)]);
        RayWorld.Current.Add(tree);
        LayBall(150f);
        Assert.True(Golfer.m_bMirrorState);
        Vector3 ball = Golfer.m_sBallSourcePosition;
        Assert.InRange(Vector3.Distance(usual, Golfer.Transform.Position), Vector3.Distance(usual, ball) * 1.4f, Vector3.Distance(usual, ball) * 2f);

        RayWorld.Current.Remove(tree);
        LayBall(150f);
        Assert.False(Golfer.m_bMirrorState);
    }
}
