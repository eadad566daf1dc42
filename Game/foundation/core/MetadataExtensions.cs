namespace Plumefrolic;

/// <summary>Reads a window's parameters, which may be null, in one step.</summary>
static class MetadataExtensions
{
    /// <returns>The value of that name, or the default if it is missing or has another type.</returns>
    public static T Get<T>(this Metadata? metadata, string name, T defaultValue) =>
        metadata is not null && metadata.ContainsKey(name) && metadata[name] is T value ? value : defaultValue;
}
