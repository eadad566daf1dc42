using Engine;
using Plumefrolic.Content;

namespace Plumefrolic.Tests;

public sealed class PlantShapeTests
{
    public static TheoryData<string> Trees => [.. PlantShapes.All.Where(shape => shape.Spires.Length == 0).Select(shape => shape.Name)];

    /// <summary>A crown with a hole would show the sky through its back.</summary>
    [Theory]
    [MemberData(nameof(Trees))]
    public void A_simplified_crown_is_closed_and_keeps_its_place(string name)
    {
        PlantShape shape = PlantShapes.All.Single(shape => shape.Name == name) with { TrunkRadius = 0f };
        int previousIndexCount = shape.Build(1).IndexCount;
        for (int level = 1; level < PlantShape.SimplifiedLevels.Length; level++)
        {
            Mesh mesh = shape.BuildSimplified(level);
            var edges = new List<(int From, int To)>();
            for (int i = 0; i < mesh.IndexCount; i++) edges.Add((mesh.Indices[i], mesh.Indices[i % 3 == 2 ? i - 2 : i + 1]));
            Assert.Equal(edges.Order(), edges.Select(edge => (edge.To, edge.From)).Order()); // each edge has a triangle on either side
            Assert.All(mesh.Vertices.ToArray(),
                vertex => Assert.InRange(MathF.Abs(shape.CrownDistance(vertex.Position)), 0f, shape.CellSizes[1]));
            Assert.InRange(mesh.IndexCount, 12, previousIndexCount);
            previousIndexCount = mesh.IndexCount;
        }
    }
}
