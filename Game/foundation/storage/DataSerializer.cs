using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Runtime.InteropServices;
using System.Text;

namespace Plumefrolic;

/// <summary>
/// Writes records compactly: a hash of their shape, then the values without names or types. Since null isn't stored, a record must have the
/// same fields null as a new instance. Older saves stay readable if fields added later have a <see cref="ProtoAddedMemberAttribute"/>.
/// </summary>
public static class DataSerializer
{
    /// <exception cref="ProtoException">The record can't be saved.</exception>
    public static byte[] Serialize<T>(T data) where T : class
    {
        using var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        writer.Write(RecordShape.Of(typeof(T)).Hash);
        WriteFields(writer, typeof(T), data, CreateInstance(typeof(T)));
        return bytes.ToArray();
    }

    /// <summary>Fills a new record. Returns false if the bytes aren't a save of it; the record may then be partly filled.</summary>
    public static bool Deserialize<T>(byte[] bytes, T record) where T : class
    {
        using var reader = new RecordReader(new MemoryStream(bytes));
        try
        {
            int hash = reader.ReadInt32();
            if (hash == 0 || RecordShape.FindVersion(typeof(T), hash) is not { } version) return false;
            reader.Version = version;
            ReadFields(reader, typeof(T), record);
            return reader.BaseStream.Position == bytes.Length;
        }
        catch (Exception exception) when (exception is IOException or ProtoException or ArgumentException)
        {
            return false;
        }
    }

    /// <summary>Knows which fields existed when the save was written.</summary>
    sealed class RecordReader(Stream bytes) : BinaryReader(bytes)
    {
        public int Version { get; set; }
    }

    static void WriteFields(BinaryWriter writer, Type type, object record, object newRecord)
    {
        foreach (FieldInfo field in RecordShape.Of(type).Fields)
        {
            (object? value, object? defaultValue) = (field.GetValue(record), field.GetValue(newRecord));
            if (value is null != defaultValue is null)
                throw new ProtoException($"{type.Name}.{field.Name} is {(value is null ? "null" : "set")}, unlike in a new record.");
            if (value is not null) Write(writer, field.FieldType, value, defaultValue!);
        }
    }

    static void Write(BinaryWriter writer, Type type, object value, object? defaultValue)
    {
        switch (value)
        {
            case bool flag: writer.Write(flag); break;
            case byte number: writer.Write(number); break;
            case sbyte number: writer.Write(number); break;
            case short number: writer.Write(number); break;
            case ushort number: writer.Write(number); break;
            case int number: writer.Write(number); break;
            case uint number: writer.Write(number); break;
            case long number: writer.Write(number); break;
            case float number: writer.Write(number); break;
            case double number: writer.Write(number); break;
            case string text:
                writer.Write(text.Length);
                writer.Write(MemoryMarshal.AsBytes(text.AsSpan()));
                break;
            case char[] characters:
                writer.Write(characters.Length);
                writer.Write(MemoryMarshal.AsBytes(characters.AsSpan()));
                break;
            case Enum member:
                Type underlying = type.GetEnumUnderlyingType();
                if (IsSerialized(underlying))
                    Write(writer, underlying, Convert.ChangeType(member, underlying, CultureInfo.InvariantCulture), null);
                break;
            case Array array:
                for (int i = 0; i < array.Rank; i++) writer.Write(array.GetLength(i));
                foreach (object? item in array) WriteItem(writer, type.GetElementType()!, item);
                break;
            case IList list:
                writer.Write(list.Count);
                foreach (object? item in list) WriteItem(writer, type.GenericTypeArguments[0], item);
                break;
            case IDictionary dictionary:
                writer.Write(dictionary.Count);
                foreach (DictionaryEntry pair in dictionary)
                {
                    WriteItem(writer, type.GenericTypeArguments[0], pair.Key);
                    WriteItem(writer, type.GenericTypeArguments[1], pair.Value);
                }
                break;
            default: WriteFields(writer, type, value, defaultValue ?? CreateInstance(type)); break;
        }
    }

    static void WriteItem(BinaryWriter writer, Type type, object? item) =>
        Write(writer, type, item ?? throw new ProtoException($"A list of {type.Name} holds null."), null);

    static void ReadFields(RecordReader reader, Type type, object record)
    {
        foreach (FieldInfo field in RecordShape.Of(type, reader.Version).Fields)
            if (field.GetValue(record) is { } value) field.SetValue(record, Read(reader, field.FieldType, value));
    }

    /// <param name="value">The current value: a nested record is filled, anything else is replaced.</param>
    static object Read(RecordReader reader, Type type, object? value)
    {
        if (type.IsEnum) return ReadEnum(reader, type);
        if (type.IsArray) return ReadArray(reader, type);
        if (type == typeof(string)) return Encoding.Unicode.GetString(reader.ReadBytes(ReadCount(reader, sizeof(char)) * sizeof(char)));
        switch (Type.GetTypeCode(type))
        {
            case TypeCode.Boolean: return reader.ReadByte() != 0;
            case TypeCode.Byte: return reader.ReadByte();
            case TypeCode.SByte: return reader.ReadSByte();
            case TypeCode.Int16: return reader.ReadInt16();
            case TypeCode.UInt16: return reader.ReadUInt16();
            case TypeCode.Int32: return reader.ReadInt32();
            case TypeCode.UInt32: return reader.ReadUInt32();
            case TypeCode.Int64: return reader.ReadInt64();
            case TypeCode.Single: return reader.ReadSingle();
            case TypeCode.Double: return reader.ReadDouble();
        }
        if (RecordShape.IsList(type))
        {
            var list = (IList)CreateInstance(type);
            for (int count = ReadCount(reader); count > 0; count--) list.Add(Read(reader, type.GenericTypeArguments[0], null));
            return list;
        }
        if (RecordShape.IsMap(type))
        {
            var dictionary = (IDictionary)CreateInstance(type);
            for (int count = ReadCount(reader); count > 0; count--)
                dictionary.Add(Read(reader, type.GenericTypeArguments[0], null), Read(reader, type.GenericTypeArguments[1], null));
            return dictionary;
        }
        value ??= CreateInstance(type);
        ReadFields(reader, type, value);
        return value;
    }

    static object ReadEnum(RecordReader reader, Type type)
    {
        Type underlying = type.GetEnumUnderlyingType();
        return Enum.ToObject(type, IsSerialized(underlying) ? Read(reader, underlying, null) : 0);
    }

    /// <summary>Enums with other underlying types aren't stored and come back as 0.</summary>
    static bool IsSerialized(Type underlying) => underlying == typeof(int) || underlying == typeof(byte);

    static Array ReadArray(RecordReader reader, Type type)
    {
        Type elementType = type.GetElementType()!;
        var lengths = new int[type.GetArrayRank()];
        // the row count, then their length
        for (int i = 0; i < lengths.Length; i++) lengths[i] = ReadCount(reader, Math.Max(lengths[0], 1));
        if (elementType == typeof(char)) return Encoding.Unicode.GetString(reader.ReadBytes(lengths[0] * sizeof(char))).ToCharArray();
        var array = Array.CreateInstance(elementType, lengths);
        if (lengths.Length == 1)
        {
            for (int i = 0; i < lengths[0]; i++) array.SetValue(Read(reader, elementType, null), i);
            return array;
        }
        for (int row = 0; row < lengths[0]; row++)
            for (int column = 0; column < lengths[1]; column++) array.SetValue(Read(reader, elementType, null), row, column);
        return array;
    }

    /// <summary>Rejects counts that the remaining bytes can't hold, before memory is allocated for them.</summary>
    static int ReadCount(RecordReader reader, int itemSize = 1)
    {
        int count = reader.ReadInt32();
        return count >= 0 && (long)count * itemSize <= reader.BaseStream.Length - reader.BaseStream.Position
            ? count
            : throw new ProtoException($"There is no room for {count} values.");
    }

    static object CreateInstance(Type type) => type == typeof(string) ? "" : Activator.CreateInstance(type, nonPublic: true)!;
}
