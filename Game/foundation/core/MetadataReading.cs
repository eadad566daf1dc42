namespace Plumefrolic;

/// <summary>Reads what a window was told in one step, whether it was told anything or not.</summary>
static class MetadataReading
{
    /// <returns>The value of that name, or the other one if it is missing or of another kind.</returns>
    public static T Get<T>(this Metadata? bag, string name, T otherwise) =>
        bag is not null && bag.ContainsKey(name) && bag[name] is T value ? value : otherwise;
}
