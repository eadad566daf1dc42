namespace Engine;

/// <summary>A text key, or the path of an asset, that a template names.</summary>
/// <param name="Asset">Null for a text key.</param>
public sealed record TemplateName(Type? Asset, string Text, string File, int Line)
{
    internal static IEnumerable<TemplateName> Collect(TemplateNode node)
    {
        foreach (ComponentPlan plan in node.Components)
            foreach (FieldPlan field in plan.Fields)
                foreach (TemplateName name in Collect(field, field.Value, node)) yield return name;
        foreach (TemplateNode child in node.Children)
            foreach (TemplateName name in Collect(child)) yield return name;
    }

    static IEnumerable<TemplateName> Collect(FieldPlan field, FieldValue value, TemplateNode node) => value switch
    {
        FieldValue.Constant { Value: string { Length: > 0 } key } when field.Member.IsTextKey =>
            [new TemplateName(null, key, node.File, field.Line)],
        FieldValue.Asset asset => [new TemplateName(asset.Type, asset.Path, node.File, field.Line)],
        FieldValue.Many many => many.Values.SelectMany(item => Collect(field, item, node)),
        FieldValue.Record record => record.Fields.SelectMany(inner => Collect(inner, inner.Value, node)),
        _ => [],
    };
}
