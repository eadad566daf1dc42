using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace NetMessage;

/// <summary>Finds the codec of a type, made once.</summary>
static class Codecs
{
    static readonly ConcurrentDictionary<Type, object> Known = new();

    public static Codec<T> Of<T>() => (Codec<T>)Of(typeof(T));

    public static object Of(Type type) => Known.GetOrAdd(type, Make);

    static object Make(Type type)
    {
        if (type == typeof(bool)) return new BoolCodec();
        if (type.IsPrimitive || type.IsEnum) return Create(typeof(NumberCodec<>), type);
        if (type.IsArray)
        {
            Type element = type.GetElementType()!;
            bool plain = element != typeof(bool) && (element.IsPrimitive || element.IsEnum);
            return (type.GetArrayRank(), plain) switch
            {
                (1, true) => Create(typeof(NumberArrayCodec<>), element),
                (1, false) => Create(typeof(ArrayCodec<>), element),
                (2, true) => Create(typeof(NumberMatrixCodec<>), element),
                _ => Create(typeof(MatrixCodec<>), element),
            };
        }
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>)) return Create(typeof(ListCodec<>), type.GetGenericArguments()[0]);
        return Create(typeof(RecordCodec<>), type);
    }

    static object Create(Type codec, Type argument) => Activator.CreateInstance(codec.MakeGenericType(argument))!;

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

    /// <summary>Numbers lie in the message as they do in memory.</summary>
    sealed class NumberArrayCodec<T> : Codec<T[]> where T : unmanaged
    {
        public override void Write(T[] value, WireWriter writer) => writer.Write<T>(value);

        public override T[] Read(T[] value, ref WireReader reader)
        {
            reader.Read<T>(value);
            return value;
        }
    }

    sealed class NumberMatrixCodec<T> : Codec<T[,]> where T : unmanaged
    {
        static Span<T> Flat(T[,] value) =>
            MemoryMarshal.CreateSpan(ref System.Runtime.CompilerServices.Unsafe.As<byte, T>(ref MemoryMarshal.GetArrayDataReference(value)), value.Length);

        public override void Write(T[,] value, WireWriter writer) => writer.Write<T>(Flat(value));

        public override T[,] Read(T[,] value, ref WireReader reader)
        {
            reader.Read(Flat(value));
            return value;
        }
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
            for (int i = 0; i < value.Length; i++) value[i] = element.Read(value[i], ref reader);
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
                for (int column = 0; column < value.GetLength(1); column++) value[row, column] = element.Read(value[row, column], ref reader);
            return value;
        }
    }

    sealed class ListCodec<T> : Codec<List<T>> where T : new()
    {
        readonly Codec<T> element = Of<T>();

        public override void Write(List<T> value, WireWriter writer)
        {
            writer.Write(value.Count);
            foreach (T item in CollectionsMarshal.AsSpan(value)) element.Write(item, writer);
        }

        public override List<T> Read(List<T> value, ref WireReader reader)
        {
            int count = reader.ReadCount();
            value.EnsureCapacity(value.Count + count);
            for (int i = 0; i < count; i++) value.Add(element.Read(new T(), ref reader));
            return value;
        }
    }
}
