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
    static readonly ConcurrentDictionary<(Type Type, int Version), RecordShape> Known = new();

    readonly Type type;
    readonly int version;

    /// <summary>The version of the newest field; 0 if none was added later.</summary>
    int latest;

    /// <summary>Inherited fields first.</summary>
    public readonly FieldInfo[] Fields;

    public readonly int Hash;

    RecordShape(Type type, int version)
    {
        (this.type, this.version) = (type, version);
        List<FieldInfo> own = Own(type);
        Fields = [.. own.Where(field => field.DeclaringType != type), .. own.Where(field => field.DeclaringType == type)];
        Hash = CUtil.GetStringHashCode(Shape(type, type.Name, []));
    }

    /// <exception cref="ProtoException">Some field can't be saved.</exception>
    /// <param name="version">Leaves out fields that were added after this version.</param>
    public static RecordShape Of(Type type, int version = int.MaxValue) =>
        Known.GetOrAdd((type, version), static key => new RecordShape(key.Type, key.Version));

    /// <summary>The version whose saves have this hash; null if there is none.</summary>
    public static int? FindVersion(Type type, int hash)
    {
        RecordShape? shape = Of(type);
        while (shape is not null && shape.Hash != hash) shape = shape.latest > 0 ? Of(type, shape.latest - 1) : null;
        return shape?.version;
    }

    /// <summary>The type's own fields, then the accessible ones of its base types.</summary>
    List<FieldInfo> Own(Type type)
    {
        var fields = new List<FieldInfo>();
        for (Type? level = type; level is not null && level != typeof(object) && level != typeof(ValueType); level = level.BaseType)
            fields.AddRange(level.GetFields(BindingFlags.Instance | BindingFlags.Public
                | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(field => (level == type || !field.IsPrivate) && !field.IsDefined(typeof(ProtoIgnoreMemberAttribute))
                    && IsKnown(field))
                .OrderBy(field => field.MetadataToken));
        return fields;
    }

    bool IsKnown(FieldInfo field)
    {
        int since = field.GetCustomAttribute<ProtoAddedMemberAttribute>()?.Version ?? 0;
        if (since <= version) latest = Math.Max(latest, since);
        return since <= version;
    }

    /// <param name="path">The path to the field, for error messages.</param>
    /// <param name="within">The records that contain this one; a record can't contain itself.</param>
    string Shape(Type type, string path, HashSet<Type> within)
    {
        if (!within.Add(type)) throw new ProtoException($"{path}: {type.Name} contains itself and can't be saved.");
        string text = string.Concat(Own(type).Select(field => Piece(field.FieldType, $"{path}.{field.Name}", within)));
        within.Remove(type);
        return text;
    }

    string Piece(Type type, string path, HashSet<Type> within)
    {
        if (type == typeof(string)) return "41";
        if (type == typeof(bool)) return "4";
        if (type == typeof(char[])) return "A1";
        if (type.IsEnum) return "E" + Piece(type.GetEnumUnderlyingType(), path, within);
        if (type.IsPrimitive && type != typeof(char) && type != typeof(ulong)) return $"{Marshal.SizeOf(type)}";
        if (type.IsArray && type.GetArrayRank() <= 2) return "A" + Piece(type.GetElementType()!, path, within);
        if (type == typeof(Vector3) || type == typeof(Vector2)) return Shape(type, path, within);
        if (IsList(type) || IsMap(type))
            return $"GAL{type.GenericTypeArguments.Length}"
                + string.Concat(type.GenericTypeArguments.Select(item => Piece(item, path, within)));
        if (type.IsPrimitive || type.IsArray || type.IsGenericType || type == typeof(object) || type.IsSubclassOf(typeof(Delegate))
            || type.Namespace?.StartsWith("System", StringComparison.Ordinal) == true)
            throw new ProtoException($"{path}: a {type.Name} can't be saved.");
        return Shape(type, path, within);
    }

    public static bool IsList(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>);

    public static bool IsMap(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>);
}
