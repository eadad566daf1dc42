using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using System.Security.Cryptography;

namespace Plumefrolic;

/// <content>Copies of records that screens edit, and lists in random order.</content>
public static partial class CUtil
{
    /// <summary>
    /// Copies a record with all nested records and lists, which must not form a cycle. Null fields and fields marked with
    /// <see cref="ProtoIgnoreMemberAttribute"/> keep the default of a new record.
    /// </summary>
    public static T DeepCopy<T>(T source) where T : class => (T)CopyValue(source);

    [return: NotNullIfNotNull(nameof(source))]
    static object? CopyValue(object? source)
    {
        if (source is null or ValueType or string or Delegate or Type) return source;
        if (source is Array array)
        {
            var copies = (Array)array.Clone();
            Type elementType = source.GetType().GetElementType()!;
            if (elementType.IsValueType || elementType == typeof(string)) return copies;
            for (int i = 0; i < copies.Length; i++) copies.SetValue(CopyValue(copies.GetValue(i)), i);
            return copies;
        }
        object copy = Activator.CreateInstance(source.GetType(), nonPublic: true)!;
        if (source is IDictionary map)
            foreach (DictionaryEntry pair in map) ((IDictionary)copy).Add(CopyValue(pair.Key), CopyValue(pair.Value));
        else if (source is IList list)
            foreach (object? item in list) ((IList)copy).Add(CopyValue(item));
        else CopyFields(source, copy);
        return copy;
    }

    static void CopyFields(object source, object copy)
    {
        const BindingFlags DeclaredFields =
            BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (Type? declaringType = source.GetType(); declaringType is not null; declaringType = declaringType.BaseType)
            foreach (FieldInfo field in declaringType.GetFields(DeclaredFields))
                if (!field.IsDefined(typeof(ProtoIgnoreMemberAttribute)) && field.GetValue(source) is { } value)
                    field.SetValue(copy, CopyValue(value));
    }

    public static void Shuffle<T>(IList<T> list)
    {
        for (int index = list.Count - 1; index > 0; index--)
        {
            int randomIndex = RandomSource.Shared.Range(0, index + 1);
            (list[index], list[randomIndex]) = (list[randomIndex], list[index]);
        }
    }

    /// <summary>A short hexadecimal fingerprint, not meant for security.</summary>
    public static string MD5HashFunc(ReadOnlySpan<byte> bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));
}
