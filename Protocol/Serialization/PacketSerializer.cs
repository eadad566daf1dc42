using System.Collections.Concurrent;

namespace NetMessage;

/// <summary>
/// Turns records into bytes and back: their fields one after the other, without names, types or lengths, except a count before each
/// list. Both ends know every record's fields.
/// </summary>
public static class PacketSerializer
{
    static readonly ConcurrentDictionary<Type, Messenger> Messengers = new();

    /// <summary>Writes the record at the writer's place.</summary>
    public static void Write(AsyncSocketClass record, WireWriter writer) => Of(record).Write(record, writer);

    /// <summary>Fills a new record from a message.</summary>
    public static void Read(AsyncSocketClass record, ReadOnlySpan<byte> message)
    {
        var reader = new WireReader(message);
        Of(record).Read(record, ref reader);
    }

    /// <summary>The record's bytes in an array of their own.</summary>
    public static byte[] Serialize(AsyncSocketClass record)
    {
        var writer = new WireWriter(new byte[SIZE_DEFINE.MAX_PACKET_SIZE]);
        Write(record, writer);
        return writer.Buffer.AsSpan(0, writer.Position).ToArray();
    }

    /// <summary>Makes one record equal to another, with nothing shared between them.</summary>
    public static void Copy<T>(T from, T to) where T : class
    {
        var writer = new WireWriter(new byte[SIZE_DEFINE.MAX_PACKET_SIZE]);
        Codec<T> codec = Codecs.Of<T>();
        codec.Write(from, writer);
        var reader = new WireReader(writer.Buffer.AsSpan(0, writer.Position));
        codec.Read(to, ref reader);
    }

    static Messenger Of(AsyncSocketClass record) => Messengers.GetOrAdd(record.GetType(),
        static type => (Messenger)Activator.CreateInstance(typeof(Messenger<>).MakeGenericType(type))!);

    /// <summary>Reaches the codec of a message whose class is only known when the program runs.</summary>
    abstract class Messenger
    {
        public abstract void Write(AsyncSocketClass record, WireWriter writer);

        public abstract void Read(AsyncSocketClass record, ref WireReader reader);
    }

    sealed class Messenger<T> : Messenger where T : AsyncSocketClass
    {
        readonly Codec<T> codec = Codecs.Of<T>();

        public override void Write(AsyncSocketClass record, WireWriter writer) => codec.Write((T)record, writer);

        public override void Read(AsyncSocketClass record, ref WireReader reader) => codec.Read((T)record, ref reader);
    }
}
