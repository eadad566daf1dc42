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

    readonly Dictionary<int, Announcement> active = [];
    int lastNumber;

    /// <returns>The reply for the console.</returns>
    public string Execute(string command)
    {
        string rest = command.Trim(), kind = CutWord(ref rest);
        try
        {
            lock (active)
                return kind == "end" ? Remove(int.Parse(rest, CultureInfo.InvariantCulture))
                    : CreateLine(Array.IndexOf(Kinds, kind) + 1, rest);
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

    string CreateLine(int kind, string rest)
    {
        (int minutes, int seconds, eLANGUAGE_CODE? language) = (0, 0, null);
        var line = new JsonObject
        {
            ["chat_mode"] = $"{(int)CHAT_CONTENT.NOTICE}", ["notice_type"] = $"{kind}",
            ["notice_id"] = lastNumber + 1, ["status"] = Shown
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
        int displayMode = seconds > 0 ? Repeats : minutes > 0 ? Stays : Once;
        DateTime end = clock.GetUtcNow().UtcDateTime.AddMinutes(minutes > 0 ? minutes : DefaultMinutes);
        (line["end_time"], line["view_type"], line["repeat_period"], line["msg"]) = (ChatTime.Write(end), $"{displayMode}", $"{seconds}",
            rest);
        var announcement = new Announcement(line, language, end);
        Send(announcement);
        if (Kinds[kind - 1] == "say" || (Kinds[kind - 1] == "banner" && displayMode == Once)) return "Sent to everybody.";
        active[++lastNumber] = announcement;
        return $"Shown until {end.ToLocalTime():t}. \"end {lastNumber}\" removes it.";
    }

    string Remove(int number)
    {
        if (!active.Remove(number, out Announcement announcement)) return "There is no announcement with this number.";
        announcement.Line["status"] = Hidden;
        Send(announcement);
        return "Removed.";
    }

    void Send(Announcement announcement)
    {
        foreach (int language in hall.Guests.Select(static guest => guest.Language).Distinct().ToArray())
            if (IsFor(announcement, language)) hall.Broadcast(guest => guest.Language == language, CreateFrame(announcement, language));
    }

    /// <summary>Sends the active announcements to a player who has just connected.</summary>
    public void SendActive(ChatClient guest)
    {
        lock (active)
        {
            foreach ((int number, Announcement announcement) in active)
                if (announcement.End <= clock.GetUtcNow().UtcDateTime) active.Remove(number);
                else if (IsFor(announcement, guest.Language)) guest.Send(CreateFrame(announcement, guest.Language));
        }
    }

    static bool IsFor(Announcement announcement, int language) => announcement.Language is not { } required || (int)required == language;

    /// <summary>Sets the player's language, because games only show messages in their own.</summary>
    static ChatFrameWriter CreateFrame(Announcement announcement, int language)
    {
        announcement.Line["lang_code"] = language;
        return ChatClient.CreateFrame(ChatPacket.PACKET_ID_USER_CHAT_NOTIFY).Text(PlainJson.Write(announcement.Line));
    }
}
