using System.Collections.Concurrent;
using System.Numerics;
using System.Reflection;
using System.Runtime.InteropServices;

namespace Plumefrolic;

/// <summary>
/// The fields of a record in the order in which they are saved, and a number that stands for their types: a save of another shape is
/// none of this record's.
/// </summary>
sealed class RecordShape
{
    static readonly ConcurrentDictionary<Type, RecordShape> Known = new();

    /// <summary>Inherited fields first.</summary>
    public readonly FieldInfo[] Fields;

    public readonly int Hash;

    RecordShape(Type type)
    {
        List<FieldInfo> own = Own(type);
        Fields = [.. own.Where(field => field.DeclaringType != type), .. own.Where(field => field.DeclaringType == type)];
        Hash = CUtil.GetStringHashCode(Shape(type, type.Name, []));
    }

    /// <exception cref="ProtoException">Some field can't be saved.</exception>
    public static RecordShape Of(Type type) => Known.GetOrAdd(type, static type => new RecordShape(type));

    /// <summary>The type's own fields, then those that its bases share with it.</summary>
    static List<FieldInfo> Own(Type type)
    {
        var fields = new List<FieldInfo>();
        for (Type? level = type; level is not null && level != typeof(object) && level != typeof(ValueType); level = level.BaseType)
            fields.AddRange(level.GetFields(BindingFlags.Instance | BindingFlags.Public
                | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(field => (level == type || !field.IsPrivate) && !field.IsDefined(typeof(ProtoIgnoreMemberAttribute)))
                .OrderBy(field => field.MetadataToken));
        return fields;
    }

    /// <param name="path">Leads to the faulty field.</param>
    /// <param name="within">The records that hold this one: none may hold itself.</param>
    static string Shape(Type type, string path, HashSet<Type> within)
    {
        if (!within.Add(type)) throw new ProtoException($"{path}: {type.Name} contains itself and can't be saved.");
        string text = string.Concat(Own(type).Select(field => Piece(field.FieldType, $"{path}.{field.Name}", within)));
        within.Remove(type);
        return text;
    }

    static string Piece(Type type, string path, HashSet<Type> within)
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
