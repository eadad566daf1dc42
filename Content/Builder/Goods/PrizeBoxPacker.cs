namespace Plumefrolic.Content;

/// <summary>Packs the boxes that open in front of the player: "Things/box-lark-body" and its lid.</summary>
sealed class PrizeBoxPacker : IPacker
{
    public IEnumerable<PackJob> Plan(SourceFolder sources) => File.Exists(sources.FullPath(PrizeBoxLook.File))
        ? [new PackJob("prize boxes", 1, [PrizeBoxLook.File], Pack)]
        : [];

    static void Pack(PackContext context)
    {
        foreach (PrizeBoxLook look in PrizeBoxLook.Read(context))
        {
            Write($"{look.Picture}-body", new PrizeBoxShape(look).BuildBody());
            Write($"{look.Picture}-lid", new PrizeBoxShape(look).BuildLid());
        }
        Write("box-shade", PrizeBoxShape.BuildShadow());
        Write("box-carrier", PrizeBoxShape.BuildCarrier());

        void Write(string name, Mesh mesh) => context.Write($"Things/{name}.mesh", file => MeshFile.Write(file, mesh));
    }
}
