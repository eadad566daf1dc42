using System.Collections;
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
    public static T DeepCopy<T>(T source) where T : class => (T)Process(source);

    static object Process(object source)
    {
        Type type = source.GetType();
        if (type.IsValueType || source is string or Delegate or Type) return source;
        if (source is Array array)
        {
            var copies = (Array)array.Clone();
            Type element = type.GetElementType()!;
            if (element.IsValueType || element == typeof(string)) return copies;
            for (int i = 0; i < copies.Length; i++) copies.SetValue(copies.GetValue(i) is { } item ? Process(item) : null, i);
            return copies;
        }
        object copy = Activator.CreateInstance(type, nonPublic: true)!;
        if (source is IDictionary map)
        {
            foreach (DictionaryEntry pair in map)
                ((IDictionary)copy).Add(Process(pair.Key), pair.Value is { } value ? Process(value) : null);
            return copy;
        }
        if (source is IList list)
        {
            foreach (object? item in list) ((IList)copy).Add(item is null ? null : Process(item));
            return copy;
        }
        for (Type? level = type; level is not null; level = level.BaseType)
            foreach (FieldInfo field in level.GetFields(BindingFlags.Instance | BindingFlags.Public
                | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (!field.IsDefined(typeof(ProtoIgnoreMemberAttribute)) && field.GetValue(source) is { } value)
                    field.SetValue(copy, Process(value));
        return copy;
    }

    public static void Shuffle<T>(IList<T> list)
    {
        for (int last = list.Count - 1; last > 0; last--)
        {
            int other = RandomSource.Shared.Range(0, last + 1);
            (list[last], list[other]) = (list[other], list[last]);
        }
    }

    /// <summary>A short hexadecimal fingerprint, not meant for security.</summary>
    public static string MD5HashFunc(ReadOnlySpan<byte> bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));
}
