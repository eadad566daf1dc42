namespace NetMessage;

/// <summary>
/// Turns records into bytes and back: their fields one after the other, without names, types or lengths, except a count before each
/// list. Both ends know every record's fields.
/// </summary>
public static class PacketSerializer
{
    /// <summary>Room for the bytes on their way. A record that is copied or read never copies others meanwhile.</summary>
    [ThreadStatic] static WireWriter? scratch;

    /// <summary>Does the work that the first record of a type costs ahead, on another thread.</summary>
    public static void Prepare(params Type[] records) => Task.Run(() => Array.ForEach(records, type => Codecs.Of(type)));

    /// <summary>Writes the record at the writer's place.</summary>
    public static void Write(object record, WireWriter writer) => Codecs.Of(record.GetType()).WriteObject(record, writer);

    /// <summary>Fills a new record from a message.</summary>
    public static void Read(object record, ReadOnlySpan<byte> message)
    {
        var reader = new WireReader(message);
        Codecs.Of(record.GetType()).FillObject(record, ref reader);
    }

    /// <summary>The record's bytes in an array of their own.</summary>
    public static byte[] Serialize(object record)
    {
        WireWriter writer = Begin();
        Write(record, writer);
        return writer.Written.ToArray();
    }

    /// <summary>Makes one record equal to another, with nothing shared between them. What derived classes add stays as it is.</summary>
    public static void Copy<T>(T from, T to) where T : class
    {
        WireWriter writer = Begin();
        Codec<T> codec = Codecs.Of<T>();
        codec.Write(from, writer);
        var reader = new WireReader(writer.Written);
        codec.Read(to, ref reader);
    }

    static WireWriter Begin()
    {
        scratch ??= new WireWriter(new byte[SIZE_DEFINE.MAX_PACKET_SIZE]);
        scratch.Begin();
        return scratch;
    }
}
