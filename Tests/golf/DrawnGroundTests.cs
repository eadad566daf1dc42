using System.Numerics;
using Engine;
using NetMessage;

namespace Plumefrolic.Tests;

public class DrawnGroundTests : GolferTest
{
    /// <summary>A net too wide for a slope would cover the ball there, and the head of the club.</summary>
    [Fact]
    public void NoBallLiesUnderTheGrass()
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
                Vector3 middle = (a + b + c) / 3f;
                bool hangs = MathF.Abs((b.X - a.X) * (c.Z - a.Z) - (c.X - a.X) * (b.Z - a.Z)) < 0.01f;
                if (hangs || terrain.GetTerrainType(middle with { Y = 100f }) is not (eTERRAIN_TYPE.HEAVYROUGH or eTERRAIN_TYPE.SEMIROUGH))
                    continue;
                seen++;
                float over = middle.Y - terrain.GetTerrainHeight(middle);
                Assert.True(over < Diameter, $"The grass is {over:0.00} m above the ground at {middle}.");
            }

            Vector3 At(int index) => net.Vertices[net.Indices[index]].Position;
        }
        Assert.True(seen > 1000);
    }

    /// <summary>Pieces are drawn without what doesn't lie on them: one that is taken for wild grass would lose its fairway.</summary>
    [Fact]
    public void APieceOfGroundKnowsWhatLiesOnIt()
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
