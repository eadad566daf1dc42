using System.Collections;
using System.Text;

namespace Plumefrolic;

/// <summary>The parameters passed to a menu or popup: values under agreed names, which the opened window reads.</summary>
public sealed class Metadata : IEnumerable<KeyValuePair<string, object?>>
{
    readonly OrderedDictionary<string, object?> pair_ = [];

    /// <summary>Throws if the key is missing: check <see cref="ContainsKey"/> first if it may be.</summary>
    public object? this[string key] => pair_[key];

    /// <summary>Null if the value is missing or has another type.</summary>
    public T? Get<T>(string key) where T : class => pair_.GetValueOrDefault(key) as T;

    /// <summary>Keeps an existing value.</summary>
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
