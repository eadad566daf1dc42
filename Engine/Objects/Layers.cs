/*
 * Maps layer names to bit numbers and builds masks from them. Define numbers new names in the
 * order given, and Number and Mask throw for a name that hasn't been defined before.
 */
namespace Engine;

/// <summary>Layers decide what a camera draws and what a ray meets. A program defines its own, at most 30.</summary>
public static class Layers
{
    static readonly Dictionary<string, int> Numbers = new() { ["Default"] = 0 };

    /// <summary>
    /// All 32 bits are set.
    /// </summary>
    public const int Everything = -1;

    public static void Define(params ReadOnlySpan<string> names)
    {
        foreach (string name in names)
        {
            if (Numbers.ContainsKey(name)) continue;
            // Default has 0 and 30 more names fill 1 to 30, which keeps masks clear of the sign
            // bit.
            if (Numbers.Count == 31) throw new InvalidOperationException($"There is no free layer for '{name}'.");
            Numbers[name] = Numbers.Count;
        }
    }

    public static bool TryFind(string name, out int number) => Numbers.TryGetValue(name, out number);

    public static int Number(string name) =>
        TryFind(name, out int number) ? number : throw new ArgumentException($"Unknown layer '{name}'.");

    public static int Mask(params ReadOnlySpan<string> names)
    {
        int mask = 0;
        foreach (string name in names) mask |= 1 << Number(name);
        return mask;
    }

    public static string Name(int number) => Numbers.FirstOrDefault(layer => layer.Value == number).Key ?? "";
}
