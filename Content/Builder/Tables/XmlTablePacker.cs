using Q4.effect;

namespace Plumefrolic.Content;

/// <summary>Packs the few tables that are XML without changing them.</summary>
sealed class XmlTablePacker : IPacker
{
    public IEnumerable<PackJob> Plan(SourceFolder sources) =>
        from file in sources.Files("tables", "*.xml")
        select new PackJob(
            file, 1, [file], context => context.Write(EffectTables.Folder + Path.GetFileName(file), context.ReadBytes(file)));
}
