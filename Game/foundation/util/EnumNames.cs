using System.Collections.Concurrent;

namespace Plumefrolic;

/// <summary>
/// The members of enumerations by name, in the order of their values. Unlike the runtime's own parser it takes no numbers, blanks or
/// lists for a name: stored data must say exactly what it means.
/// </summary>
public static class EnumNames
{
    static readonly ConcurrentDictionary<Type, OrderedDictionary<string, object>> Known = new();

    public static IReadOnlyDictionary<string, object> Of(Type enumeration) => Known.GetOrAdd(enumeration, Collect);

    static OrderedDictionary<string, object> Collect(Type enumeration)
    {
        var members = new OrderedDictionary<string, object>();
        foreach (string name in Enum.GetNames(enumeration)) members[name] = Enum.Parse(enumeration, name);
        return members;
    }
}
