using System.Buffers.Binary;
using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Reads or writes the bytes of a <see cref="CPlayerAction"/> after its type. The same code does both, so that they can't differ. Whatever
/// another device sends, the result only contains valid numbers, skills and zones.
/// </summary>
ref struct ActionSerializer(byte[] bytes, bool reads)
{
    int at = 1;

    Span<byte> Next(int length) => bytes.AsSpan((at += length) - length, length);

    public void Pass(ref float value)
    {
        Span<byte> place = Next(sizeof(float));
        if (reads) value = BinaryPrimitives.ReadSingleLittleEndian(place) is var read && float.IsFinite(read) ? read : 0f;
        else BinaryPrimitives.WriteSingleLittleEndian(place, value);
    }

    public void Pass(ref int value)
    {
        Span<byte> place = Next(sizeof(int));
        if (reads) value = BinaryPrimitives.ReadInt32LittleEndian(place);
        else BinaryPrimitives.WriteInt32LittleEndian(place, value);
    }

    public void Pass(ref Vector3 value)
    {
        Pass(ref value.X);
        Pass(ref value.Y);
        Pass(ref value.Z);
    }

    public void Pass(ref SKILL value)
    {
        Span<byte> place = Next(1);
        if (reads) value = (SKILL)Math.Min(place[0], (byte)SKILL.COUNT);
        else place[0] = (byte)value;
    }

    public void Pass(ref eIMPACT_ZONE value)
    {
        Span<byte> place = Next(1);
        if (reads) value = (eIMPACT_ZONE)Math.Min(place[0], (byte)eIMPACT_ZONE.MISS);
        else place[0] = (byte)value;
    }
}
