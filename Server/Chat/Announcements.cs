using System.Globalization;
using System.Text.Json.Nodes;

namespace Plumefrolic.Server;

/// <summary>
/// Messages to all players, which the operator types into the server's console. Players who log in later get those that are still active.
/// </summary>
sealed class Announcements(ChatHall hall, TimeProvider clock)
{
    const string Help = """
        say WORDS               adds a line to everybody's chat
        bar [OPTIONS] WORDS     shows a bar above the chat, for an hour by default
        banner [OPTIONS] WORDS  runs a banner across the top of the screen, once by default
        end NUMBER              removes a bar or a banner
        Options: --minutes N, --every SECONDS (repeats a banner), --color #RRGGBB, --language EN (only for those who play in it)
        """;

    const int Shown = 1, Hidden = 2;
    const int Once = 1, Stays = 2, Repeats = 3;
    const int DefaultMinutes = 60;

    /// <summary>Numbered in this order, from 1.</summary>
    static readonly string[] Kinds = ["banner", "bar", "say"];

    /// <param name="Language">Null for all languages.</param>
    readonly record struct Announcement(JsonObject Line, eLANGUAGE_CODE? Language, DateTime End);

    readonly Dictionary<int, Announcement> lasting = [];
    int last;

    /// <returns>The reply for the console.</returns>
    public string Take(string typed)
    {
        string rest = typed.Trim(), kind = CutWord(ref rest);
        try
        {
            lock (lasting)
                return kind == "end" ? Withdraw(int.Parse(rest, CultureInfo.InvariantCulture)) : Tell(Array.IndexOf(Kinds, kind) + 1, rest);
        }
        catch (Exception exception) when (exception is FormatException or OverflowException or ArgumentException)
        {
            return Help;
        }
    }

    static string CutWord(ref string rest)
    {
        string[] parts = rest.Split(' ', 2, StringSplitOptions.TrimEntries);
        rest = parts.ElementAtOrDefault(1) ?? "";
        return parts[0];
    }

    string Tell(int kind, string rest)
    {
        (int minutes, int seconds, eLANGUAGE_CODE? language) = (0, 0, null);
        var line = new JsonObject
        {
            ["chat_mode"] = $"{(int)CHAT_CONTENT.NOTICE}", ["notice_type"] = $"{kind}",
            ["notice_id"] = last + 1, ["status"] = Shown
        };
        while (rest.StartsWith("--", StringComparison.Ordinal))
        {
            string option = CutWord(ref rest), value = CutWord(ref rest);
            if (option == "--minutes") minutes = ushort.Parse(value, CultureInfo.InvariantCulture);
            else if (option == "--every") seconds = ushort.Parse(value, CultureInfo.InvariantCulture);
            else if (option == "--language") language = Enum.Parse<eLANGUAGE_CODE>(value, ignoreCase: true);
            else if (option == "--color" && value is ['#', .. { Length: 6 } digits] && digits.All(char.IsAsciiHexDigit))
                line["color"] = value;
            else return Help;
        }
        if (kind == 0 || rest == "") return Help;
        int view = seconds > 0 ? Repeats : minutes > 0 ? Stays : Once;
        DateTime end = clock.GetUtcNow().UtcDateTime.AddMinutes(minutes > 0 ? minutes : DefaultMinutes);
        (line["end_time"], line["view_type"], line["repeat_period"], line["msg"]) = (ChatTime.Write(end), $"{view}", $"{seconds}", rest);
        var told = new Announcement(line, language, end);
        Send(told);
        if (Kinds[kind - 1] == "say" || (Kinds[kind - 1] == "banner" && view == Once)) return "Sent to everybody.";
        lasting[++last] = told;
        return $"Shown until {end.ToLocalTime():t}. \"end {last}\" removes it.";
    }

    string Withdraw(int number)
    {
        if (!lasting.Remove(number, out Announcement told)) return "There is no announcement with this number.";
        told.Line["status"] = Hidden;
        Send(told);
        return "Removed.";
    }

    void Send(Announcement told)
    {
        foreach (int language in hall.Guests.Select(static guest => guest.Language).Distinct().ToArray())
            if (IsFor(told, language)) hall.Broadcast(guest => guest.Language == language, Frame(told, language));
    }

    /// <summary>Sends the active announcements to a player who has just connected.</summary>
    public void Repeat(ChatClient guest)
    {
        lock (lasting)
        {
            foreach ((int number, Announcement told) in lasting)
                if (told.End <= clock.GetUtcNow().UtcDateTime) lasting.Remove(number);
                else if (IsFor(told, guest.Language)) guest.Send(Frame(told, guest.Language));
        }
    }

    static bool IsFor(Announcement told, int language) => told.Language is not { } only || (int)only == language;

    /// <summary>Sets the player's language, because games only show messages in their own.</summary>
    static ChatFrameWriter Frame(Announcement told, int language)
    {
        told.Line["lang_code"] = language;
        return ChatClient.Frame(ChatPacket.PACKET_ID_USER_CHAT_NOTIFY).Text(PlainJson.Write(told.Line));
    }
}
