namespace Plumefrolic;

/// <summary>Reads a window's parameters, which may be null, in one step.</summary>
static class MetadataExtensions
{
    /// <returns>The value of that name, or the default if it is missing or has another type.</returns>
    public static T Get<T>(this Metadata? bag, string name, T otherwise) =>
        bag is not null && bag.ContainsKey(name) && bag[name] is T value ? value : otherwise;
}
