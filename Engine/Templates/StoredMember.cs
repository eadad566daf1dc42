/*
 * Gives fields and properties one face for access by reflection, so that templates, checks and
 * copies agree on what counts as a component's data. Of answers from a cache by type, which
 * Collect fills on first use. Collect asks Of for the base type in turn, so the results build up
 * along the inheritance chain. Find searches the same list by exact name.
 */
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

    /// <summary>
    /// Either fieldInfo or propertyInfo is set, depending on the constructor, and never both; Info,
    /// Get and Set rely on that.
    /// </summary>
    readonly FieldInfo? fieldInfo;
    readonly PropertyInfo? propertyInfo;

    StoredMember(FieldInfo field) =>
        (fieldInfo, Name, Type, ElementType) = (field, field.Name, field.FieldType, FindElementType(field.FieldType));

    StoredMember(PropertyInfo property) =>
        (propertyInfo, Name, Type, ElementType) = (property, property.Name, property.PropertyType, FindElementType(property.PropertyType));

    public string Name { get; }

    public Type Type { get; }

    public bool IsOptional => Info.IsDefined(typeof(OptionalAttribute));

    public bool IsTextKey => Info.IsDefined(typeof(TextKeyAttribute));

    MemberInfo Info => (MemberInfo?)fieldInfo ?? propertyInfo!;

    /// <summary>The type of the elements if this is an array or a list, else null.</summary>
    public Type? ElementType { get; }

    /// <summary>
    /// Only arrays and List itself count: an array or a List of int gives int, while a class
    /// derived from List gives null.
    /// </summary>
    static Type? FindElementType(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
        : null;

    public object? Get(object owner) => fieldInfo is null ? propertyInfo!.GetValue(owner) : fieldInfo.GetValue(owner);

    public void Set(object owner, object? value)
    {
        if (fieldInfo is null) propertyInfo!.SetValue(owner, value);
        else fieldInfo.SetValue(owner, value);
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
        // Ends the climb through the base types and keeps Component's own members, such as
        // Enabled, out of the result.
        if (type == typeof(Component) || type == typeof(object)) return [];
        const BindingFlags DeclaredMembers = BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly;
        var members =
            new List<StoredMember>(type.GetFields(DeclaredMembers).Where(static field => !field.IsInitOnly)
                .Select(static field => new StoredMember(field)));
        if (type.Assembly == typeof(Component).Assembly)
            members.AddRange(type.GetProperties(DeclaredMembers).Where(IsWritable).Select(static property => new StoredMember(property)));
        if (type.BaseType is { } baseType) members.AddRange(Of(baseType));
        // Members of the type stand before those of its base, so if a name occurs twice, the most
        // derived one is kept.
        return [.. members.DistinctBy(static member => member.Name)];
    }

    /// <summary>
    /// A property with a private setter fails here, and so does an indexer, which Get and Set
    /// couldn't call without an index.
    /// </summary>
    static bool IsWritable(PropertyInfo property) =>
        property.GetMethod is { IsPublic: true } && property.SetMethod is { IsPublic: true } && property.GetIndexParameters().Length == 0
        && !property.IsDefined(typeof(RuntimeOnlyAttribute), inherit: true);
}
