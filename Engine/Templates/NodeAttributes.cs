namespace Engine;

/// <summary>The attributes that every node of a template can have.</summary>
static class NodeAttributes
{
    public static readonly HashSet<string> Known =
    [
        "name", "id", "field", "class", "active", "layer", "tag",
        "rect", "size", "anchor", "fill", "pivot", "turn", "scale",
        "position", "euler",
    ];
}
