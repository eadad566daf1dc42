using Q4.effect;

namespace Plumefrolic.Content;

/// <summary>Packs the few tables that are XML, as they are.</summary>
sealed class XmlTablePacker : IPacker
{
    public IEnumerable<PackJob> Plan(SourceFolder sources) =>
        from file in sources.Files("tables", "*.xml")
        select new PackJob(
            file, 1, [file], context => context.Write(EffectTables.Folder + Path.GetFileName(file), context.ReadBytes(file)));
}
