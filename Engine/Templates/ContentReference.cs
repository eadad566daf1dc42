/*
 * Walks a template's nodes from the top down and lists the text keys and asset paths in their
 * component fields, each with its file and line.
 */
namespace Engine;

/// <summary>A text key, or the path of an asset, that a template names.</summary>
/// <param name="Asset">Null for a text key.</param>
public sealed record ContentReference(Type? Asset, string Text, string File, int Line)
{
    internal static IEnumerable<ContentReference> Collect(TemplateNode node)
    {
        foreach (ComponentPlan plan in node.Components)
            foreach (FieldPlan field in plan.Fields)
                foreach (ContentReference reference in Collect(field, field.Value, node)) yield return reference;
        foreach (TemplateNode child in node.Children)
            foreach (ContentReference reference in Collect(child)) yield return reference;
    }

    /// <summary>
    /// Lists and records are searched to any depth. List items go by the field that holds the list,
    /// record entries by their own field, which decides whether a string is a key and gives the
    /// line. Empty strings yield nothing.
    /// </summary>
    static IEnumerable<ContentReference> Collect(FieldPlan field, FieldValue value, TemplateNode node) => value switch
    {
        FieldValue.Constant { Value: string { Length: > 0 } key } when field.Member.IsTextKey =>
            [new ContentReference(null, key, node.File, field.Line)],
        FieldValue.Asset asset => [new ContentReference(asset.Type, asset.Path, node.File, field.Line)],
        FieldValue.ValueList list => list.Values.SelectMany(item => Collect(field, item, node)),
        FieldValue.Record record => record.Fields.SelectMany(inner => Collect(inner, inner.Value, node)),
        _ => [],
    };
}
