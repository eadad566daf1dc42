using System.Globalization;
using System.Text;

namespace vexa;

/// <summary>The platform's own log: with it the publisher can help a player who can't get in.</summary>
public static class Logger
{
    /// <summary>Testers can switch it off at the login.</summary>
    public static bool IsOn { get; set; } = true;

    public static void log(string msg)
    {
        if (IsOn)
            VEXABridgePlugin.Call(nameof(Logger), nameof(log), parameters: [("tag", ""), ("level", "L"), ("msg", jsonEncoding(msg))]);
    }

    /// <summary>Everything but plain letters travels by its number.</summary>
    public static string jsonEncoding(string text)
    {
        var encoded = new StringBuilder();
        foreach (char unit in text)
            _ = unit switch
            {
                '\b' => encoded.Append("\\b"),
                '\t' => encoded.Append("\\t"),
                '\n' => encoded.Append("\\n"),
                '\f' => encoded.Append("\\f"),
                '\r' => encoded.Append("\\r"),
                '"' or '\\' => encoded.Append('\\').Append(unit),
                >= ' ' and <= '~' => encoded.Append(unit),
                _ => encoded.Append(CultureInfo.InvariantCulture, $"\\u{(int)unit:x4}"),
            };
        return encoded.ToString();
    }
}
