/*
 * Checks the binary frames that FrameWriter builds and FrameReader takes apart again. A secured
 * frame has a two-byte length, a two-byte id, a two-byte counter, the serialized record and an MD5
 * digest as 32 lower-case hex digits; a server may also send plain ones. Reader and writer both
 * remember the counter, so the order of frames matters and most tests start with a new reader.
 */
using System.Security.Cryptography;
using System.Text;
using NetMessage;

namespace Plumefrolic.Tests;

public sealed class FrameTests
{
    /// <summary>
    /// The first frame built carries 65535, one more than the number given here, so a second frame
    /// takes the two-byte counter past its largest value.
    /// </summary>
    readonly FrameWriter clientWriter = new(fromClient: true, 65534);
    readonly FrameWriter serverWriter = new(fromClient: false, 7);

    static FrameResult ReadFrame(FrameReader reader, byte[] bytes, out int length, out MessageId id, out byte[] record)
    {
        FrameResult result = reader.Read(bytes, out length, out id, out ReadOnlySpan<byte> content);
        // A span can't be captured by a lambda, as No_damage_breaks_the_reader does with the
        // record, so the content is copied into an array.
        record = content.ToArray();
        return result;
    }

    [Fact]
    public void An_empty_request_is_a_header_a_counter_and_a_digest()
    {
        byte[] frame = clientWriter.BuildSecured(new sGAME_REQ_KEEPALIVE()).ToArray();
        // The length counts the whole frame: 0x26 is 38, from 6 leading bytes and 32 digest
        // characters. The digest covers all that stands before it.
        Assert.Equal([0x26, 0, 0x4D, 0x52, 0xFF, 0xFF], frame[..6]);
        Assert.Equal(Convert.ToHexStringLower(MD5.HashData(frame.AsSpan(0, 6))), Encoding.ASCII.GetString(frame, 6, 32));
    }

    [Fact]
    public void Frames_come_out_one_by_one_as_they_went_in()
    {
        var login = new sGAME_REQ_LOGIN_AUTH { vexaKey = 12345, dId = 7, isEmulator = true };
        byte[] first = clientWriter.BuildSecured(login).ToArray();
        byte[] stream = [.. first, .. clientWriter.BuildSecured(new sGAME_REQ_KEEPALIVE()).Span];
        var reader = new FrameReader(fromClient: true);

        // An incomplete read must leave the reader's counter alone, because the same frame is then
        // read again from its start. The length returned by that read tells where the next frame
        // begins.
        Assert.Equal(FrameResult.Incomplete, ReadFrame(reader, stream[..50], out _, out _, out _));
        Assert.Equal(FrameResult.Complete, ReadFrame(reader, stream, out int length, out MessageId id, out byte[] record));
        Assert.Equal(eSERVER_GAME_REQ.GAME_REQ_LOGIN_AUTH, id);
        Assert.Equal(PacketSerializer.Serialize(login), record);
        Assert.Equal(FrameResult.Complete, ReadFrame(reader, stream[length..], out _, out id, out record));
        Assert.Equal((eSERVER_GAME_REQ.GAME_REQ_KEEPALIVE, 0), (id, record.Length));
    }

    [Fact]
    public void A_server_frame_is_plain_or_marked_by_a_negative_id()
    {
        var answer = new sGAME_ANS_CREATE_CHAR { slotIndex = 3 };
        foreach (byte[] frame in new[] { serverWriter.BuildPlain(answer).ToArray(), serverWriter.BuildSecured(answer).ToArray() })
        {
            Assert.Equal(FrameResult.Complete,
                ReadFrame(new FrameReader(fromClient: false), frame, out _, out MessageId id, out byte[] record));
            Assert.Equal(eSERVER_GAME_ANS.GAME_ANS_CREATE_CHAR, id);
            Assert.Equal(PacketSerializer.Serialize(answer), record);
        }
    }

    [Theory]
    [InlineData("repeated", FrameResult.OutOfOrder)]
    [InlineData("changed", FrameResult.WrongDigest)]
    [InlineData("capital digest", FrameResult.WrongDigest)]
    [InlineData("no length", FrameResult.NoLength)]
    [InlineData("short", FrameResult.TooShort)]
    public void Any_other_frame_is_refused(string fault, FrameResult expected)
    {
        byte[] frame = clientWriter.BuildSecured(new sGAME_REQ_LOGIN_AUTH { vexaKey = 1 }).ToArray();
        var reader = new FrameReader(fromClient: true);
        switch (fault)
        {
            case "repeated": ReadFrame(reader, [.. frame], out _, out _, out _); break;
            case "changed": frame[9] ^= 1; break;
            // Digests are compared with regard to case. The source is copied because it would
            // otherwise overlap the destination.
            case "capital digest": Ascii.ToUpper(frame.AsSpan()[^32..].ToArray(), frame.AsSpan()[^32..], out _); break;
            case "no length": frame[0] = frame[1] = 0; break;
            // 37 is one byte less than the smallest secured frame.
            case "short": (frame[0], frame[1]) = (37, 0); break;
        }
        Assert.Equal(expected, ReadFrame(reader, frame, out _, out _, out _));
    }

    /// <summary>
    /// Real frames with random damage: the reader returns a result, and the records return a value or refuse it themselves.
    /// </summary>
    [Fact]
    public void No_damage_breaks_the_reader()
    {
        // The fixed seed makes each run do the same damage, so a failure can be repeated.
        var random = new Random(7);
        Type[] records = [.. MessageCatalog.AllRecords];
        var results = new HashSet<FrameResult>();
        for (int i = 0; i < 20000; i++)
        {
            bool fromClient = random.Next(2) == 0;
            var message = (AsyncSocketClass)Activator.CreateInstance(records[random.Next(records.Length)])!;
            byte[] frame = (fromClient ? clientWriter.BuildSecured(message) : serverWriter.BuildPlain(message)).ToArray();
            for (int changesLeft = random.Next(1, 4); changesLeft > 0; changesLeft--) DamageFrame(ref frame, random);

            FrameResult result = ReadFrame(new FrameReader(fromClient), frame, out int length, out MessageId id, out byte[] record);
            results.Add(result);
            Assert.InRange(length, 0, frame.Length);
            // Damage may have changed the id to one without a record, and then there is nothing to
            // deserialize.
            if (result != FrameResult.Complete || MessageCatalog.Create(id) is not { } restored) continue;
            if (Record.Exception(() => PacketSerializer.Read(restored, record)) is { } exception) Assert.IsType<WireException>(exception);
        }
        // Six different results must turn up, which proves that the damage is varied enough.
        // Another seed or order of random calls can therefore fail this test while the reader is
        // unchanged.
        Assert.Equal(6, results.Count);
    }

    /// <summary>
    /// Cuts the frame, appends a part of it, rewrites its length to 0 to 511, clears the length or
    /// scrambles the tail. Earlier damage may have left fewer than two bytes; the length cases then
    /// fall through to the default, which also copes with an empty frame.
    /// </summary>
    static void DamageFrame(ref byte[] frame, Random random)
    {
        switch (random.Next(5))
        {
            case 0: frame = frame[..random.Next(frame.Length)]; break;
            case 1: frame = [.. frame, .. frame[..random.Next(frame.Length)]]; break;
            case 2 when frame.Length > 1: (frame[0], frame[1]) = ((byte)random.Next(256), (byte)random.Next(2)); break;
            case 3 when frame.Length > 1: (frame[0], frame[1]) = (0, 0); break;
            default: random.NextBytes(frame.AsSpan(random.Next(frame.Length + 1))); break;
        }
    }
}
