using System.Buffers.Binary;
using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Reads or writes the bytes of a <see cref="CPlayerAction"/> after its type. The same code does both, so that they can't differ. Whatever
/// another device sends, the result only contains valid numbers, skills and zones.
/// </summary>
ref struct ActionSerializer(byte[] bytes, bool isReading)
{
    int at = 1;

    Span<byte> Next(int length) => bytes.AsSpan((at += length) - length, length);

    public void Serialize(ref float value)
    {
        Span<byte> data = Next(sizeof(float));
        if (isReading) value = BinaryPrimitives.ReadSingleLittleEndian(data) is var number && float.IsFinite(number) ? number : 0f;
        else BinaryPrimitives.WriteSingleLittleEndian(data, value);
    }

    public void Serialize(ref int value)
    {
        Span<byte> data = Next(sizeof(int));
        if (isReading) value = BinaryPrimitives.ReadInt32LittleEndian(data);
        else BinaryPrimitives.WriteInt32LittleEndian(data, value);
    }

    public void Serialize(ref Vector3 value)
    {
        Serialize(ref value.X);
        Serialize(ref value.Y);
        Serialize(ref value.Z);
    }

    public void Serialize(ref SKILL value)
    {
        Span<byte> data = Next(1);
        if (isReading) value = (SKILL)Math.Min(data[0], (byte)SKILL.COUNT);
        else data[0] = (byte)value;
    }

    public void Serialize(ref eIMPACT_ZONE value)
    {
        Span<byte> data = Next(1);
        if (isReading) value = (eIMPACT_ZONE)Math.Min(data[0], (byte)eIMPACT_ZONE.MISS);
        else data[0] = (byte)value;
    }
}
