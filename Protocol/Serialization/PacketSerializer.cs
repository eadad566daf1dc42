namespace NetMessage;

/// <summary>
/// Converts records to bytes and back. Their fields follow one another without names, types or lengths, except for a count before each
/// list. Both sides know the fields of every record.
/// </summary>
public static class PacketSerializer
{
    /// <summary>The buffer for writing records. It is never used recursively.</summary>
    [ThreadStatic] static WireWriter? scratch;

    /// <summary>Creates the codecs of records in advance on another thread, because the first use of a type takes long.</summary>
    public static void Prepare(params Type[] records) => Task.Run(() => Array.ForEach(records, type => Codecs.Of(type)));

    /// <summary>Writes a record at the writer's current position.</summary>
    public static void Write(object record, WireWriter writer) => Codecs.Of(record.GetType()).WriteObject(record, writer);

    /// <summary>Fills a new record from a message.</summary>
    public static void Read(object record, ReadOnlySpan<byte> message)
    {
        var reader = new WireReader(message);
        Codecs.Of(record.GetType()).FillObject(record, ref reader);
    }

    /// <summary>Returns the record's bytes in a new array.</summary>
    public static byte[] Serialize(object record)
    {
        WireWriter writer = Begin();
        Write(record, writer);
        return writer.Written.ToArray();
    }

    /// <summary>Makes a deep copy of a record. Fields that derived classes add aren't changed.</summary>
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
