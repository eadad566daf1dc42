namespace Engine;

/// <summary>Maps the names of the shaders' uniforms to small numbers, so that drawing needs no string comparisons.</summary>
static class ShaderUniform
{
    static readonly Dictionary<string, int> Ids = new(StringComparer.Ordinal);
    static readonly List<string> Names = [];

    public static int GetId(string name)
    {
        lock (Ids)
        {
            if (Ids.TryGetValue(name, out int id)) return id;
            Names.Add(name);
            return Ids[name] = Names.Count - 1;
        }
    }

    public static string GetName(int id)
    {
        lock (Ids) return Names[id];
    }
}
