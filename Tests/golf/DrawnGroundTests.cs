using System.Numerics;
using Engine;
using NetMessage;

namespace Plumefrolic.Tests;

public class DrawnGroundTests : GolferTest
{
    /// <summary>A ground mesh that is too coarse for a slope would cover the ball there, and the head of the club.</summary>
    [Fact]
    public void No_ball_lies_under_the_grass()
    {
        const float Diameter = 0.09f;
        CTerrain terrain = CTerrain.Instance;
        int seen = 0;
        foreach (GroundChunk chunk in Landscape.Current!.Data!.Ground)
        {
            Mesh net = chunk.Levels[0];
            for (int i = 0; i < net.IndexCount; i += 3)
            {
                (Vector3 a, Vector3 b, Vector3 c) = (At(i), At(i + 1), At(i + 2));
                Vector3 center = (a + b + c) / 3f;
                bool hangs = MathF.Abs((b.X - a.X) * (c.Z - a.Z) - (c.X - a.X) * (b.Z - a.Z)) < 0.01f;
                if (hangs || terrain.GetTerrainType(center with { Y = 100f }) is not (eTERRAIN_TYPE.HEAVYROUGH or eTERRAIN_TYPE.SEMIROUGH))
                    continue;
                seen++;
                float over = center.Y - terrain.GetTerrainHeight(center);
                Assert.True(over < Diameter, $"The grass is {over:0.00} m above the ground at {center}.");
            }

            Vector3 At(int index) => net.Vertices[net.Indices[index]].Position;
        }
        Assert.True(seen > 1000);
    }

    /// <summary>From above and from far away, a mesh with wide triangles would cover parts of a brook.</summary>
    [Fact]
    public void A_brook_is_unbroken_from_any_distance()
    {
        (int deep, int dammed) = (0, 0);
        foreach (GroundChunk chunk in Assets.Load<LandscapeData>("landscape/C01H02")!.Ground)
            foreach (Vector3 bed in chunk.Levels[0].Vertices.Select(static vertex => vertex.Position))
            {
                if (bed.Y > -0.3f || HeightOf(chunk.Levels[0], bed) is not < -0.3f) continue; // dry, or the end of a hanging edge
                deep++;
                if (!chunk.Levels.All(net => HeightOf(net, bed) < 0f)) dammed++;
            }
        Assert.True(deep > 1000);
        Assert.InRange(dammed, 0, deep / 50);
    }

    static float? HeightOf(Mesh net, Vector3 point)
    {
        for (int i = 0; i < net.IndexCount; i += 3)
        {
            (Vector3 a, Vector3 b, Vector3 c) = (At(i), At(i + 1), At(i + 2));
            float whole = Cross(a, b, c);
            if (MathF.Abs(whole) < 0.01f) continue; // vertical
            (float atA, float atB) = (Cross(b, c, point) / whole, Cross(c, a, point) / whole);
            if (atA >= -0.001f && atB >= -0.001f && atA + atB <= 1.001f) return a.Y * atA + b.Y * atB + c.Y * (1f - atA - atB);
        }
        return null;

        Vector3 At(int index) => net.Vertices[net.Indices[index]].Position;

        static float Cross(Vector3 from, Vector3 to, Vector3 point) =>
            (to.X - from.X) * (point.Z - from.Z) - (to.Z - from.Z) * (point.X - from.X);
    }

    /// <summary>Pieces are drawn without anything that isn't on them. One that is taken for wild grass would lose its fairway.</summary>
    [Fact]
    public void A_piece_of_ground_knows_what_lies_on_it()
    {
        const float Size = 8f;
        CTerrain terrain = CTerrain.Instance;
        LandscapeData land = Landscape.Current!.Data!;
        var found = new HashSet<eTERRAIN_TYPE>();
        for (float z = land.Map.Y; z < land.Map.Top - Size; z += Size)
            for (float x = land.Map.X; x < land.Map.Right - Size; x += Size)
            {
                Vector4 nearest = land.NearestLies(new Area(x, z, Size, Size));
                eTERRAIN_TYPE corner = terrain.GetTerrainType(new Vector3(x, 100f, z));
                float? away = corner switch
                {
                    eTERRAIN_TYPE.GREEN => nearest.X,
                    eTERRAIN_TYPE.FAIRWAY => nearest.Y,
                    eTERRAIN_TYPE.BUNKER => nearest.Z,
                    _ => null,
                };
                if (away is null) continue;
                found.Add(corner);
                Assert.True(away < 0.5f, $"{corner} at {x}, {z} is taken for {away} m away.");
            }
        Assert.Equal(3, found.Count);
    }
}
