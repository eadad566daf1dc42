using System.Text;

namespace Plumefrolic;

/// <summary>Conversions between texts (UTF-8), bytes and the web's encodings.</summary>
public static class WebUtil
{
    /// <summary>The value of each character. Characters that aren't hexadecimal digits count as 0.</summary>
    static readonly int[] hex_table =
        [.. Enumerable.Range(0, 256).Select(static character => char.IsAsciiHexDigit((char)character)
            ? Convert.ToInt32($"{(char)character}", 16) : 0)];

    public static string BytesToString(byte[] bin) => Encoding.UTF8.GetString(bin);

    public static byte[] StringToBytes(string str) => Encoding.UTF8.GetBytes(str);

    public static string BytesToBase64(byte[] bin) => Convert.ToBase64String(bin);

    public static string StringToBase64(string str) => BytesToBase64(StringToBytes(str));

    /// <returns>Empty if the text isn't valid Base64, which is logged.</returns>
    public static byte[] Base64ToByte(string str)
    {
        try
        {
            return Convert.FromBase64String(str);
        }
        catch (FormatException)
        {
            Log.Error($"Base64ToByte fail, str=[{str}]");
            return [];
        }
    }

    public static string Base64ToString(string str) => BytesToString(Convert.FromBase64String(str));

    public static string BytesToHex(byte[]? bin) => bin is null ? "" : Convert.ToHexStringLower(bin);

    public static string StringToHex(string txt) => BytesToHex(StringToBytes(txt));

    /// <summary>A single character at the end is ignored.</summary>
    public static byte[] HexToBytes(string hex)
    {
        byte[] bytes = new byte[hex.Length / 2];
        for (int i = 0; i < bytes.Length; i++) bytes[i] = (byte)(16 * hex_table[hex[2 * i]] + hex_table[hex[2 * i + 1]]);
        return bytes;
    }
}
