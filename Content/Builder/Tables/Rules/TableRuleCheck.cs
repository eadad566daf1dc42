namespace Plumefrolic.Content;

/// <summary>Refuses tables that contradict themselves or each other.</summary>
sealed class TableRuleCheck : IPacker
{
    public IEnumerable<PackJob> Plan(SourceFolder sources)
    {
        string[] files = [.. sources.Files("tables", "*.csv")];
        yield return new PackJob("table rules", CompiledCode.Version, files, context =>
        {
            var tables = new TableBook(context, files);
            foreach (TableRule rule in TableRules.All) rule(tables);
        });
    }
}
