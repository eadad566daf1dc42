using Engine;

namespace Plumefrolic.Content;

/// <summary>Meshes every kind of plant at each level of detail.</summary>
sealed class PlantPacker : IPacker
{
    public IEnumerable<PackJob> Plan(SourceFolder sources) =>
        from shape in PlantShapes.All
        from level in Enumerable.Range(0, shape.Cells.Length)
        select new PackJob($"plant {shape.Name} {level}", 2, [], context =>
            context.Write($"landscape/{shape.Name}-{level}.mesh", file => MeshFile.Write(file, shape.Build(level))));
}
