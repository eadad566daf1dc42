using System.Buffers.Binary;
using System.Security.Cryptography;

namespace NetMessage;

/// <summary>
/// The layout of a frame: total length and message id, two bytes each, then the record. A secured frame continues with a counter, which is
/// scrambled together with the record, and a hexadecimal digest of everything before it.
/// </summary>
static class Frame
{
    public const int HeaderSize = 4;
    public const int CounterSize = 2;
    public const int DigestSize = 32;
    public const int SecuredOverhead = HeaderSize + CounterSize + DigestSize;

    public static void WriteHeader(Span<byte> frame, int length, short id)
    {
        BinaryPrimitives.WriteUInt16LittleEndian(frame, (ushort)length);
        BinaryPrimitives.WriteInt16LittleEndian(frame[2..], id);
    }

    public static void WriteDigest(ReadOnlySpan<byte> frame, Span<byte> digest)
    {
        Span<byte> hash = stackalloc byte[MD5.HashSizeInBytes];
        MD5.HashData(frame, hash);
        for (int i = 0; i < hash.Length; i++)
        {
            digest[2 * i] = Hex(hash[i] >> 4);
            digest[2 * i + 1] = Hex(hash[i] & 15);
        }
    }

    static byte Hex(int digit) => (byte)(digit < 10 ? '0' + digit : 'a' + digit - 10);
}
