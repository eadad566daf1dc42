using System.Collections.Concurrent;
using System.Numerics;
using System.Reflection;
using System.Runtime.InteropServices;

namespace Plumefrolic;

/// <summary>
/// The fields of a record in the order in which they are saved, and a hash of their types that identifies matching saves. Fields added
/// later are marked, so that older shapes are still recognised.
/// </summary>
sealed class RecordShape
{
    static readonly ConcurrentDictionary<(Type Type, int Version), RecordShape> Cache = new();

    readonly Type type;
    readonly int version;

    /// <summary>The version of the newest field; 0 if none was added later.</summary>
    int latestVersion;

    /// <summary>Inherited fields first.</summary>
    public readonly FieldInfo[] Fields;

    public readonly int Hash;

    RecordShape(Type type, int version)
    {
        (this.type, this.version) = (type, version);
        List<FieldInfo> savedFields = GetSavedFields(type);
        Fields = [.. savedFields.Where(field => field.DeclaringType != type), .. savedFields.Where(field => field.DeclaringType == type)];
        Hash = CUtil.GetStringHashCode(DescribeRecord(type, type.Name, []));
    }

    /// <exception cref="ProtoException">Some field can't be saved.</exception>
    /// <param name="version">Leaves out fields that were added after this version.</param>
    public static RecordShape Of(Type type, int version = int.MaxValue) =>
        Cache.GetOrAdd((type, version), static key => new RecordShape(key.Type, key.Version));

    /// <summary>The version whose saves have this hash; null if there is none.</summary>
    public static int? FindVersion(Type type, int hash)
    {
        RecordShape? shape = Of(type);
        while (shape is not null && shape.Hash != hash) shape = shape.latestVersion > 0 ? Of(type, shape.latestVersion - 1) : null;
        return shape?.version;
    }

    /// <summary>The type's own fields, then the accessible ones of its base types.</summary>
    List<FieldInfo> GetSavedFields(Type type)
    {
        var fields = new List<FieldInfo>();
        for (Type? declaringType = type; declaringType is not null && declaringType != typeof(object)
            && declaringType != typeof(ValueType); declaringType = declaringType.BaseType)
            fields.AddRange(declaringType.GetFields(BindingFlags.Instance | BindingFlags.Public
                | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(field => (declaringType == type || !field.IsPrivate) && !field.IsDefined(typeof(ProtoIgnoreMemberAttribute))
                    && IsInVersion(field))
                .OrderBy(field => field.MetadataToken));
        return fields;
    }

    bool IsInVersion(FieldInfo field)
    {
        int addedVersion = field.GetCustomAttribute<ProtoAddedMemberAttribute>()?.Version ?? 0;
        if (addedVersion <= version) latestVersion = Math.Max(latestVersion, addedVersion);
        return addedVersion <= version;
    }

    /// <param name="path">The path to the field, for error messages.</param>
    /// <param name="containingTypes">The records that contain this one; a record can't contain itself.</param>
    string DescribeRecord(Type type, string path, HashSet<Type> containingTypes)
    {
        if (!containingTypes.Add(type)) throw new ProtoException($"{path}: {type.Name} contains itself and can't be saved.");
        string description = string.Concat(GetSavedFields(type)
            .Select(field => DescribeType(field.FieldType, $"{path}.{field.Name}", containingTypes)));
        containingTypes.Remove(type);
        return description;
    }

    string DescribeType(Type type, string path, HashSet<Type> containingTypes)
    {
        if (type == typeof(string)) return "41";
        if (type == typeof(bool)) return "4";
        if (type == typeof(char[])) return "A1";
        if (type.IsEnum) return "E" + DescribeType(type.GetEnumUnderlyingType(), path, containingTypes);
        if (type.IsPrimitive && type != typeof(char) && type != typeof(ulong)) return $"{Marshal.SizeOf(type)}";
        if (type.IsArray && type.GetArrayRank() <= 2) return "A" + DescribeType(type.GetElementType()!, path, containingTypes);
        if (type == typeof(Vector3) || type == typeof(Vector2)) return DescribeRecord(type, path, containingTypes);
        if (IsList(type) || IsMap(type))
            return $"GAL{type.GenericTypeArguments.Length}"
                + string.Concat(type.GenericTypeArguments.Select(item => DescribeType(item, path, containingTypes)));
        if (type.IsPrimitive || type.IsArray || type.IsGenericType || type == typeof(object) || type.IsSubclassOf(typeof(Delegate))
            || type.Namespace?.StartsWith("System", StringComparison.Ordinal) == true)
            throw new ProtoException($"{path}: a {type.Name} can't be saved.");
        return DescribeRecord(type, path, containingTypes);
    }

    public static bool IsList(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>);

    public static bool IsMap(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>);
}
