using Engine;

namespace Plumefrolic.Content;

/// <summary>Packs the grass and flowers that grow near the eye.</summary>
sealed class TuftPacker : IPacker
{
    public IEnumerable<PackJob> Plan(SourceFolder sources) =>
        from shape in TuftShapes.All
        select new PackJob($"tuft {shape.Key}", 3, [], context =>
            context.Write($"landscape/tuft-{shape.Key}.mesh", file => MeshFile.Write(file, shape.Value())));
}
