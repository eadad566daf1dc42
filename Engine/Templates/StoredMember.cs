using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>
/// A value that a template can set and a copy takes along: a public field of any component or record, or a public property of one
/// of the engine's own.
/// </summary>
public sealed class StoredMember
{
    static readonly ConcurrentDictionary<Type, StoredMember[]> Known = new();

    readonly FieldInfo? asField;
    readonly PropertyInfo? asProperty;

    StoredMember(FieldInfo field) => (asField, Name, Type) = (field, field.Name, field.FieldType);

    StoredMember(PropertyInfo property) => (asProperty, Name, Type) = (property, property.Name, property.PropertyType);

    public string Name { get; }

    public Type Type { get; }

    public bool Optional => Info.IsDefined(typeof(OptionalAttribute));

    public bool IsTextKey => Info.IsDefined(typeof(TextKeyAttribute));

    MemberInfo Info => (MemberInfo?)asField ?? asProperty!;

    /// <summary>The type of the elements if this is an array or a list, else null.</summary>
    public Type? ElementType =>
        Type.IsArray ? Type.GetElementType()
        : Type.IsGenericType && Type.GetGenericTypeDefinition() == typeof(List<>) ? Type.GetGenericArguments()[0]
        : null;

    public object? Get(object owner) => asField is null ? asProperty!.GetValue(owner) : asField.GetValue(owner);

    public void Set(object owner, object? value)
    {
        if (asField is null) asProperty!.SetValue(owner, value);
        else asField.SetValue(owner, value);
    }

    public static IReadOnlyList<StoredMember> Of(Type type) => Known.GetOrAdd(type, Collect);

    public static StoredMember? Find(Type type, string name)
    {
        foreach (StoredMember member in Of(type))
            if (member.Name.Equals(name, StringComparison.Ordinal)) return member;
        return null;
    }

    static StoredMember[] Collect(Type type)
    {
        var members = new List<StoredMember>();
        for (Type? level = type; level != null && level != typeof(Component) && level != typeof(object); level = level.BaseType)
        {
            const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly;
            members.AddRange(level.GetFields(Own).Where(field => !field.IsInitOnly).Select(field => new StoredMember(field)));
            if (level.Assembly == typeof(Component).Assembly)
                members.AddRange(level.GetProperties(Own).Where(Writable).Select(property => new StoredMember(property)));
        }
        return [.. members.DistinctBy(member => member.Name)];
    }

    static bool Writable(PropertyInfo property) =>
        property.GetMethod is { IsPublic: true } && property.SetMethod is { IsPublic: true } && property.GetIndexParameters().Length == 0
        && !property.IsDefined(typeof(LiveAttribute), inherit: true);
}
