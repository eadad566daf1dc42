using System.Diagnostics.CodeAnalysis;

namespace pv;

/// <summary>A sorted map with several values per key, and a built-in iterator over the keys in order.</summary>
public sealed class MultiSortedDictionary<K, V> where K : notnull
{
    readonly SortedDictionary<K, List<V>> dic_;
    IEnumerator<KeyValuePair<K, List<V>>>? iterDic_;
    int _count;

    public MultiSortedDictionary() : this(null) { }

    public MultiSortedDictionary(IComparer<K>? comparer) => dic_ = new SortedDictionary<K, List<V>>(comparer);

    /// <summary>How many values there are, over all keys.</summary>
    public int Count => _count;

    public IEnumerable<K> keys => dic_.Keys;

    /// <summary>The key's list; reading a missing key adds an empty one.</summary>
    public List<V> this[K key]
    {
        get
        {
            if (!dic_.TryGetValue(key, out List<V>? values)) dic_[key] = values = [];
            return values;
        }
    }

    public void Add(K key, V value)
    {
        this[key].Add(value);
        _count++;
    }

    public bool ContainsKey(K key) => dic_.ContainsKey(key);

    public void Destroy(K key)
    {
        if (!dic_.TryGetValue(key, out List<V>? values)) return;
        dic_.Remove(key);
        _count -= values.Count;
        values.Clear();
    }

    public void DestroyAll()
    {
        foreach (List<V> values in dic_.Values) values.Clear();
        dic_.Clear();
        _count = 0;
    }

    /// <summary>Starts an iteration and returns the values of the smallest key, or null.</summary>
    public List<V>? GetFirstData()
    {
        iterDic_ = dic_.GetEnumerator();
        return GetNextData();
    }

    public List<V>? GetNextData() => iterDic_ is not null && iterDic_.MoveNext() ? iterDic_.Current.Value : null;

    /// <summary>The iterator's current key; the default before its start and after its end.</summary>
    [return: MaybeNull]
    public K GetKey() => iterDic_ is null ? default : iterDic_.Current.Key;

    /// <summary>A copy with new lists of the same values, sorted by the keys' default order.</summary>
    public MultiSortedDictionary<K, V> Clone()
    {
        var copy = new MultiSortedDictionary<K, V> { _count = _count };
        foreach ((K key, List<V> values) in dic_) copy.dic_[key] = [.. values];
        return copy;
    }
}
