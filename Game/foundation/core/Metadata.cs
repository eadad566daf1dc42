using System.Collections;
using System.Text;

namespace Plumefrolic;

/// <summary>The parameters that travel with a menu or popup: values under agreed names, which the opened window reads back.</summary>
public sealed class Metadata : IEnumerable<KeyValuePair<string, object?>>
{
    readonly OrderedDictionary<string, object?> pair_ = [];

    /// <summary>Throws if nobody put the key in: ask <see cref="ContainsKey"/> first where it may be missing.</summary>
    public object? this[string key] => pair_[key];

    /// <summary>Null if the value is missing or of another kind.</summary>
    public T? Get<T>(string key) where T : class => pair_.GetValueOrDefault(key) as T;

    /// <summary>Keeps the value that is there already.</summary>
    public void Add(string key, object? value) => pair_.TryAdd(key, value);

    public void Set(string key, object? value) => pair_[key] = value;

    public bool ContainsKey(string key) => pair_.ContainsKey(key);

    public IEnumerator<KeyValuePair<string, object?>> GetEnumerator() => pair_.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public override string ToString()
    {
        var text = new StringBuilder().AppendLine("KEY \t\t VALUE");
        foreach ((string key, object? value) in pair_) text.AppendLine($"{key} \t\t {value}");
        return text.ToString();
    }
}
