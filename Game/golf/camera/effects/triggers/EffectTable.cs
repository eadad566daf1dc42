using System.Runtime.InteropServices;

namespace Q4.effect;

/// <summary>The paths of effect makers by situation.</summary>
sealed class EffectTable<TKey> where TKey : notnull
{
    readonly Dictionary<TKey, List<string>> paths = [];

    public void Add(string path, IEnumerable<TKey> situations)
    {
        foreach (TKey situation in situations)
        {
            if (!paths.TryGetValue(situation, out List<string>? situationPaths)) paths[situation] = situationPaths = [];
            situationPaths.Add(path);
        }
    }

    /// <summary>In table order.</summary>
    public ReadOnlySpan<string> Find(TKey situation) => CollectionsMarshal.AsSpan(paths.GetValueOrDefault(situation));
}
