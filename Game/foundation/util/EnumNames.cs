using System.Collections.Concurrent;

namespace Plumefrolic;

/// <summary>
/// The members of enums by name, in the order of their values. Unlike the runtime's parser, it doesn't accept numbers, spaces or lists,
/// since names in stored data must match exactly.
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
