namespace Plumefrolic.Content;

/// <summary>Every kind of source that the builder knows.</summary>
static class Packers
{
    public static readonly IReadOnlyList<IPacker> All =
    [
        new TablePacker(),
        new TextPacker(),
        new TextKeyCheck(),
    ];
}
