using System.Collections.Concurrent;

namespace Plumefrolic;

/// <summary>
/// The members of enums by name, in the order of their values. Unlike the runtime's parser, it doesn't accept numbers, spaces or lists,
/// since names in stored data must match exactly.
/// </summary>
public static class EnumNames
{
    static readonly ConcurrentDictionary<Type, OrderedDictionary<string, object>> Cache = new();

    public static IReadOnlyDictionary<string, object> GetMembers(Type enumType) => Cache.GetOrAdd(enumType, ReadMembers);

    static OrderedDictionary<string, object> ReadMembers(Type enumType)
    {
        var members = new OrderedDictionary<string, object>();
        foreach (string name in Enum.GetNames(enumType)) members[name] = Enum.Parse(enumType, name);
        return members;
    }
}
