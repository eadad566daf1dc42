namespace Plumefrolic.Content;

/// <summary>Every kind of source that the builder knows: all packers of this program.</summary>
static class Packers
{
    public static readonly IReadOnlyList<IPacker> All =
    [
        .. typeof(IPacker).Assembly.GetTypes()
            .Where(type => type.IsAssignableTo(typeof(IPacker)) && !type.IsAbstract)
            .OrderBy(type => type.Name, StringComparer.Ordinal)
            .Select(type => (IPacker)Activator.CreateInstance(type)!),
    ];
}
