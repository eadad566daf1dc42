namespace Plumefrolic.Content;

/// <summary>All packers of this program, one for each kind of source.</summary>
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
