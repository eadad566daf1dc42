namespace Plumefrolic.Content;

/// <summary>Builds the ribbons that mark the edges of the fairway and the hole's bounds when players look from above.</summary>
sealed class GuidePacker : IPacker
{
    const double FairwayWidth = -2.6;
    const double BoundsWidth = 6;

    public IEnumerable<PackJob> Plan(SourceFolder sources)
    {
        foreach (string file in sources.Files("courses", "hole-*.json"))
        {
            string scene = HolePacker.GetScene(file);
            yield return new PackJob($"guides {scene}", 1, [file], context =>
            {
                if (new HoleSource(context, file).Read() is not { } hole) return;
                var ground = new HoleGround(hole);
                Write(context, $"landscape/{scene}_Fairway_info.mesh",
                    new OutlineRibbon(ground, ground.DistanceToFairway, FairwayWidth).Build());
                double DistanceToBounds(double x, double z) => ground.Bounds.Distance(x, z);
                Write(context, $"landscape/{scene}_OB_info.mesh", new OutlineRibbon(ground, DistanceToBounds, BoundsWidth).Build());
            });
        }
    }

    static void Write(PackContext context, string packedFile, Mesh mesh) => context.Write(packedFile, file => MeshFile.Write(file, mesh));
}
