using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>
/// A value that a template can set and a copy takes along: a public field of any component or record, or a public property of one
/// of the engine's own.
/// </summary>
public sealed class StoredMember
{
    static readonly ConcurrentDictionary<Type, StoredMember[]> ByType = new();

    readonly FieldInfo? asField;
    readonly PropertyInfo? asProperty;

    StoredMember(FieldInfo field) => (asField, Name, Type, ElementType) = (field, field.Name, field.FieldType, ElementOf(field.FieldType));

    StoredMember(PropertyInfo property) =>
        (asProperty, Name, Type, ElementType) = (property, property.Name, property.PropertyType, ElementOf(property.PropertyType));

    public string Name { get; }

    public Type Type { get; }

    public bool Optional => Info.IsDefined(typeof(OptionalAttribute));

    public bool IsTextKey => Info.IsDefined(typeof(TextKeyAttribute));

    MemberInfo Info => (MemberInfo?)asField ?? asProperty!;

    /// <summary>The type of the elements if this is an array or a list, else null.</summary>
    public Type? ElementType { get; }

    static Type? ElementOf(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
        : null;

    public object? Get(object owner) => asField is null ? asProperty!.GetValue(owner) : asField.GetValue(owner);

    public void Set(object owner, object? value)
    {
        if (asField is null) asProperty!.SetValue(owner, value);
        else asField.SetValue(owner, value);
    }

    public static IReadOnlyList<StoredMember> Of(Type type) => ByType.GetOrAdd(type, Collect);

    public static StoredMember? Find(Type type, string name)
    {
        foreach (StoredMember member in Of(type))
            if (member.Name.Equals(name, StringComparison.Ordinal)) return member;
        return null;
    }

    static StoredMember[] Collect(Type type)
    {
        if (type == typeof(Component) || type == typeof(object)) return [];
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly;
        var members =
            new List<StoredMember>(type.GetFields(Own).Where(static field => !field.IsInitOnly)
                .Select(static field => new StoredMember(field)));
        if (type.Assembly == typeof(Component).Assembly)
            members.AddRange(type.GetProperties(Own).Where(IsWritable).Select(static property => new StoredMember(property)));
        if (type.BaseType is { } above) members.AddRange(Of(above));
        return [.. members.DistinctBy(static member => member.Name)];
    }

    static bool IsWritable(PropertyInfo property) =>
        property.GetMethod is { IsPublic: true } && property.SetMethod is { IsPublic: true } && property.GetIndexParameters().Length == 0
        && !property.IsDefined(typeof(RuntimeOnlyAttribute), inherit: true);
}
