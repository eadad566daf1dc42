using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.Runtime.InteropServices;

namespace NetMessage;

/// <summary>Creates and caches a codec for each type.</summary>
static class Codecs
{
    static readonly ConcurrentDictionary<Type, Codec> Cache = new();

    public static Codec<T> Of<T>() => (Codec<T>)Of(typeof(T));

    public static Codec Of(Type type) => Cache.GetOrAdd(type, CreateCodec);

    /// <summary>
    /// Whether the type is sent as in memory. This doesn't apply to bool, because any byte except 0 must be read as true.
    /// </summary>
    public static bool IsNumber(Type type) => type != typeof(bool) && (type.IsPrimitive || type.IsEnum);

    public static bool IsNumberArray(Type type, [NotNullWhen(true)] out Type? number)
    {
        number = type.IsArray ? type.GetElementType() : null;
        return number is not null && IsNumber(number);
    }

    static Codec CreateCodec(Type type)
    {
        if (type == typeof(bool)) return new BoolCodec();
        if (IsNumber(type)) return CreateGeneric(typeof(NumberCodec<>), type);
        if (type.IsArray)
            return CreateGeneric(type.GetArrayRank() == 1 ? typeof(ArrayCodec<>) : typeof(MatrixCodec<>), type.GetElementType()!);
        bool isList = type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>);
        return isList ? CreateGeneric(typeof(ListCodec<>), type.GetGenericArguments()[0]) : CreateGeneric(typeof(RecordCodec<>), type);
    }

    static Codec CreateGeneric(Type codec, Type argument) =>
        (Codec)Activator.CreateInstance(codec.MakeGenericType(argument))!;

    sealed class BoolCodec : Codec<bool>
    {
        public override void Write(bool value, WireWriter writer) => writer.Write((byte)(value ? 1 : 0));

        public override bool Read(bool value, ref WireReader reader) => reader.Read<byte>() != 0;
    }

    sealed class NumberCodec<T> : Codec<T> where T : unmanaged
    {
        public override void Write(T value, WireWriter writer) => writer.Write(value);

        public override T Read(T value, ref WireReader reader) => reader.Read<T>();
    }

    sealed class ArrayCodec<T> : Codec<T[]>
    {
        readonly Codec<T> element = Of<T>();

        public override void Write(T[] value, WireWriter writer)
        {
            foreach (T item in value) element.Write(item, writer);
        }

        public override T[] Read(T[] value, ref WireReader reader)
        {
            foreach (ref T item in value.AsSpan()) item = element.Read(item, ref reader);
            return value;
        }
    }

    sealed class MatrixCodec<T> : Codec<T[,]>
    {
        readonly Codec<T> element = Of<T>();

        public override void Write(T[,] value, WireWriter writer)
        {
            foreach (T item in value) element.Write(item, writer);
        }

        public override T[,] Read(T[,] value, ref WireReader reader)
        {
            for (int row = 0; row < value.GetLength(0); row++)
                for (int column = 0; column < value.GetLength(1); column++)
                    value[row, column] = element.Read(value[row, column], ref reader);
            return value;
        }
    }

    sealed class ListCodec<T> : Codec<List<T>> where T : new()
    {
        readonly Codec<T> element;
        readonly int minElementSize;

        public ListCodec()
        {
            element = Of<T>();
            var writer = new WireWriter(new byte[SIZE_DEFINE.MAX_PACKET_SIZE]);
            element.Write(new T(), writer);
            minElementSize = writer.Position;
        }

        public override void Write(List<T> value, WireWriter writer)
        {
            writer.Write(value.Count);
            foreach (T item in CollectionsMarshal.AsSpan(value)) element.Write(item, writer);
        }

        public override List<T> Read(List<T> value, ref WireReader reader)
        {
            int count = reader.ReadCount(minElementSize);
            value.EnsureCapacity(value.Count + count);
            for (int i = 0; i < count; i++) value.Add(element.Read(new T(), ref reader));
            return value;
        }
    }
}
