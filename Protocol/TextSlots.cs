using System.Text;

namespace NetMessage;

/// <summary>
/// Reads and writes texts in fields of fixed length. A text that is too long is cut off, and the rest of a field is zero.
/// </summary>
public static class TextSlots
{
    public static void Put(this char[] slot, string text)
    {
        Array.Clear(slot);
        text.AsSpan(0, Math.Min(text.Length, slot.Length)).CopyTo(slot);
    }

    /// <summary>These fields contain UTF-8.</summary>
    public static void Put(this sbyte[] slot, string text)
    {
        Array.Clear(slot);
        byte[] bytes = Encoding.UTF8.GetBytes(text);
        Buffer.BlockCopy(bytes, 0, slot, 0, Math.Min(bytes.Length, slot.Length));
    }

    /// <summary>The text up to the first zero.</summary>
    public static string Text(this char[] slot) => new string(slot).Split('\0')[0];

    public static string Text(this sbyte[] slot) => Encoding.UTF8.GetString((byte[])(Array)slot).Split('\0')[0];
}
