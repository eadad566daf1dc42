using System.Text;

namespace NetMessage;

/// <summary>Puts texts into the fields of fixed length that carry them. What doesn't fit is cut; the rest of the field is zero.</summary>
public static class TextSlots
{
    public static void Put(this char[] slot, string text)
    {
        Array.Clear(slot);
        text.AsSpan(0, Math.Min(text.Length, slot.Length)).CopyTo(slot);
    }

    /// <summary>These fields hold one byte a letter.</summary>
    public static void Put(this sbyte[] slot, string text)
    {
        Array.Clear(slot);
        byte[] bytes = Encoding.UTF8.GetBytes(text);
        Buffer.BlockCopy(bytes, 0, slot, 0, Math.Min(bytes.Length, slot.Length));
    }
}
