/*
 * Compares the ground meshes that are drawn with the terrain that the game calculates with. The
 * first test measures how far the grass rises above the terrain, and the second looks for brook
 * points that a coarser level of a chunk covers, using GetHeight to read a mesh at a point. The
 * third asks the landscape how far each piece of ground is from the lies that the terrain reports
 * on it. The loops also count what they examined, so that none passes without finding anything.
 */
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
        const float BallDiameter = 0.09f;
        CTerrain terrain = CTerrain.Instance;
        int triangleCount = 0;
        foreach (GroundChunk chunk in Landscape.Current!.Data!.Ground)
        {
            Mesh mesh = chunk.Levels[0];
            for (int i = 0; i < mesh.IndexCount; i += 3)
            {
                (Vector3 a, Vector3 b, Vector3 c) = (GetVertex(i), GetVertex(i + 1), GetVertex(i + 2));
                // The middle of a flat triangle strays from a curved slope more than its corners
                // do, so it is measured there.
                Vector3 center = (a + b + c) / 3f;
                // This is twice the triangle's area as seen from above. Near zero, the triangle
                // stands upright and has no useful height over the ground.
                bool isVertical = MathF.Abs((b.X - a.X) * (c.Z - a.Z) - (c.X - a.X) * (b.Z - a.Z)) < 0.01f;
                if (isVertical || terrain.GetTerrainType(center with { Y = 100f }) is not (eTERRAIN_TYPE.HEAVYROUGH
                    or eTERRAIN_TYPE.SEMIROUGH))
                    continue;
                triangleCount++;
                float grassHeight = center.Y - terrain.GetTerrainHeight(center);
                Assert.True(grassHeight < BallDiameter, $"The grass is {grassHeight:0.00} m above the ground at {center}.");
            }

            Vector3 GetVertex(int index) => mesh.Vertices[mesh.Indices[index]].Position;
        }
        Assert.True(triangleCount > 1000);
    }

    /// <summary>From above and from far away, a mesh with wide triangles would cover parts of a brook.</summary>
    [Fact]
    public void A_brook_is_unbroken_from_any_distance()
    {
        (int brookPoints, int coveredPoints) = (0, 0);
        foreach (GroundChunk chunk in Assets.Load<LandscapeData>("landscape/C01H02")!.Ground)
            foreach (Vector3 point in chunk.Levels[0].Vertices.Select(static vertex => vertex.Position))
            {
                // A null height fails the pattern too, so a point is also skipped if no triangle
                // of its own mesh lies over it.
                if (point.Y > -0.3f || GetHeight(chunk.Levels[0], point) is not < -0.3f) continue; // dry, or the end of a hanging edge
                brookPoints++;
                // Comparing null with 0 gives false, so a level with a gap at this point counts as
                // covering the brook.
                if (!chunk.Levels.All(mesh => GetHeight(mesh, point) < 0f)) coveredPoints++;
            }
        Assert.True(brookPoints > 1000);
        // At most one point in 50 may be covered: of 1049 points, 20, as the division rounds down.
        Assert.InRange(coveredPoints, 0, brookPoints / 50);
    }

    /// <summary>
    /// Returns the height of the first triangle above or below the point, whose own Y is ignored,
    /// or null if there is none.
    /// </summary>
    static float? GetHeight(Mesh mesh, Vector3 point)
    {
        for (int i = 0; i < mesh.IndexCount; i += 3)
        {
            (Vector3 a, Vector3 b, Vector3 c) = (GetVertex(i), GetVertex(i + 1), GetVertex(i + 2));
            float area = Cross(a, b, c);
            if (MathF.Abs(area) < 0.01f) continue; // vertical
            (float weightA, float weightB) = (Cross(b, c, point) / area, Cross(c, a, point) / area);
            // Dividing by the signed area makes the weights independent of the winding. With a, b
            // and c at (0, 0), (4, 0) and (0, 4) in X and Z, the point (1, 1) gets 8/16 for a,
            // 4/16 for b and the remaining 0.25 for c. The small tolerance keeps points on an edge
            // or corner, such as the mesh's own vertices.
            if (weightA >= -0.001f && weightB >= -0.001f && weightA + weightB <= 1.001f)
                return a.Y * weightA + b.Y * weightB + c.Y * (1f - weightA - weightB);
        }
        return null;

        Vector3 GetVertex(int index) => mesh.Vertices[mesh.Indices[index]].Position;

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
        var foundLies = new HashSet<eTERRAIN_TYPE>();
        for (float z = land.Map.Y; z < land.Map.Top - Size; z += Size)
            for (float x = land.Map.X; x < land.Map.Right - Size; x += Size)
            {
                Vector4 distances = land.GetDistancesToLies(new Area(x, z, Size, Size));
                // The corner belongs to the piece, so the distance to the lie found there must be
                // about zero.
                eTERRAIN_TYPE lie = terrain.GetTerrainType(new Vector3(x, 100f, z));
                float? distance = lie switch
                {
                    eTERRAIN_TYPE.GREEN => distances.X,
                    eTERRAIN_TYPE.FAIRWAY => distances.Y,
                    eTERRAIN_TYPE.BUNKER => distances.Z,
                    _ => null,
                };
                if (distance is null) continue;
                foundLies.Add(lie);
                Assert.True(distance < 0.5f, $"{lie} at {x}, {z} is taken for {distance} m away.");
            }
        // Green, fairway and bunker must each have turned up at least once, or their distances
        // would be untested.
        Assert.Equal(3, foundLies.Count);
    }
}
