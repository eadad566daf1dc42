namespace Plumefrolic;

/// <summary>Maps with several values per key.</summary>
public static class ListMapExtensions
{
    /// <summary>The key's list; reading a missing key adds an empty one.</summary>
    public static List<V> GetOrAddList<K, V>(this Dictionary<K, List<V>> map, K key) where K : notnull
    {
        if (!map.TryGetValue(key, out List<V>? values)) map[key] = values = [];
        return values;
    }
}
