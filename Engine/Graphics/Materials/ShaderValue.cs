namespace Engine;

/// <summary>Maps the names of the shaders' uniforms to small numbers, so that drawing needs no string comparisons.</summary>
static class ShaderValue
{
    static readonly Dictionary<string, int> Numbers = new(StringComparer.Ordinal);
    static readonly List<string> Names = [];

    public static int Number(string name)
    {
        lock (Numbers)
        {
            if (Numbers.TryGetValue(name, out int number)) return number;
            Names.Add(name);
            return Numbers[name] = Names.Count - 1;
        }
    }

    public static string Name(int number)
    {
        lock (Numbers) return Names[number];
    }
}
