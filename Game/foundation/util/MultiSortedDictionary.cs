using System.Diagnostics.CodeAnalysis;

namespace pv;

/// <summary>A sorted map that holds several values a key, with a built-in walk over the keys in order.</summary>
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

    /// <summary>The key's own list; asking for a missing key adds it, without values.</summary>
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

    /// <summary>Begins a walk and gives the values of the smallest key, or null.</summary>
    public List<V>? GetFirstData()
    {
        iterDic_ = dic_.GetEnumerator();
        return GetNextData();
    }

    public List<V>? GetNextData() => iterDic_ is not null && iterDic_.MoveNext() ? iterDic_.Current.Value : null;

    /// <summary>The key where the walk stands; the default before and after it.</summary>
    [return: MaybeNull]
    public K GetKey() => iterDic_ is null ? default : iterDic_.Current.Key;

    /// <summary>New lists with the same values, ordered by the default order of the keys.</summary>
    public MultiSortedDictionary<K, V> Clone()
    {
        var copy = new MultiSortedDictionary<K, V> { _count = _count };
        foreach ((K key, List<V> values) in dic_) copy.dic_[key] = [.. values];
        return copy;
    }
}
