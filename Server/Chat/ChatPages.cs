using System.Text;
using System.Text.Json;
using static NetMessage.eNETWORK_ERROR_MSG;

namespace Plumefrolic.Server;

/// <summary>The web pages of the chat: its address and its history. They are only available to the logged-in player.</summary>
sealed class ChatPages(Sessions sessions, ChatHall hall, Speech speech, TalkHistory history, Func<int> port, TimeProvider clock)
{
    const int MaxNewsPerHour = 200;

    /// <summary>Games only request the history over plain HTTP if the address contains this word.</summary>
    const string PlainHttpMarker = "test";

    readonly AddressRateLimiter rateLimiter = new(MaxNewsPerHour, clock);

    public void Map(WebApplication app)
    {
        app.MapPost("/chatServerInfo/{player:long}",
            (HttpRequest request, long player) => WebAnswer.To(request, body => DescribeServer(request, player, body)));
        app.MapPost("/chatServerNotice", (HttpRequest request) => WebAnswer.To(request, body => BroadcastNews(request, body)));
        app.MapPost("/chatServerClubNotice", (HttpRequest request) => WebAnswer.To(request, body => BroadcastClanNews(request, body)));
        app.MapPost($"/{PlainHttpMarker}/show_user_whisper_last_count.php",
            (HttpRequest request) => WebAnswer.To(request, body => CountWhispers(Authenticate(request, body))));
        app.MapPost($"/{PlainHttpMarker}/show_user_whisper.php",
            (HttpRequest request) => WebAnswer.To(request, body => ShowWhispers(Authenticate(request, body), body)));
        app.MapPost($"/{PlainHttpMarker}/show_user_guild_chat.php",
            (HttpRequest request) => WebAnswer.To(request, body => ShowClanTalk(Authenticate(request, body))));
    }

    string DescribeServer(HttpRequest request, long player, JsonElement body)
    {
        uint key = body.GetProperty("securityKey").GetUInt32();
        sessions.Check(request, player, key);
        return RecordJson.Write(new
        {
            server_dns = ServerAddress.GetHost(request),
            server_port = port(),
            game_server_id = 1,
            login_key = key,
            serverName = "Plumefrolic",
            clientDNS = $"{request.Host}/{PlainHttpMarker}",
        });
    }

    long Authenticate(HttpRequest request, JsonElement body)
    {
        long player = body.GetProperty("channel_user_id").GetInt64();
        sessions.Check(request, player, body.GetProperty("login_key").GetUInt32());
        return player;
    }

    string CountWhispers(long player) => RecordJson.Write(new
    {
        info = history.CountNewWhispers(player).Select(whispers => new
        {
            other_user_id = whispers.Other,
            other_user_name = sessions.Find(whispers.Other)?.Name ?? "",
            message_count = whispers.Count,
            last_timestamp = whispers.Last,
        }),
    });

    async Task<string> ShowWhispers(long player, JsonElement body)
    {
        const int MaxFriends = 10;
        var info = new List<object>();
        foreach (JsonElement conversation in body.GetProperty("other_user_id_list").EnumerateArray().Take(MaxFriends))
        {
            long other = conversation.GetProperty("other_user_id").GetInt64();
            IReadOnlyList<(long, string)> lines =
                await history.ReadWhispers(player, other, conversation.GetProperty("begin_timestamp").GetInt64());
            info.Add(new { other_user_id = other, message_list = ToMessageList(lines) });
        }
        return RecordJson.Write(new { info });
    }

    string ShowClanTalk(long player) =>
        RecordJson.Write(new { message_list = hall.ClanOf(player) is > 0 and var clan ? ToMessageList(history.ReadClanTalk(clan)) : [] });

    static IEnumerable<object> ToMessageList(IReadOnlyList<(long Stamp, string Line)> lines) =>
        lines.Select(static line => new { timestamp = line.Stamp, chat_msg = Convert.ToBase64String(Encoding.UTF8.GetBytes(line.Line)) });

    string BroadcastNews(HttpRequest request, JsonElement body)
    {
        string news = WriteNews(request, body, isForClan: false, out _);
        hall.Broadcast(static _ => true, CreateNewsFrame(news));
        return "{}";
    }

    string BroadcastClanNews(HttpRequest request, JsonElement body)
    {
        string news = WriteNews(request, body, isForClan: true, out long player);
        int clan = hall.ClanOf(player);
        if (clan <= 0) throw new Refusal(NERR_NOT_EXIST_CLUB_ID);
        hall.Broadcast(guest => guest.Clan == clan, CreateNewsFrame(news));
        return "{}";
    }

    string WriteNews(HttpRequest request, JsonElement body, bool isForClan, out long player)
    {
        player = long.Parse(body.GetProperty("user_uid").GetString() ?? "", System.Globalization.CultureInfo.InvariantCulture);
        sessions.Check(request, player, body.GetProperty("login_key").GetUInt32());
        rateLimiter.Count(request.HttpContext.Connection.RemoteIpAddress);
        return speech.WriteNews((sessions.Find(player) ?? throw new Refusal(NERR_NOTHING_ID)).Name, player, body, isForClan);
    }

    /// <summary>Adds quotes, because games remove the first and the last character.</summary>
    public static ChatFrameWriter CreateNewsFrame(string news) =>
        ChatClient.CreateFrame(ChatPacket.PACKET_ID_SERVER_CHAT_NOTIFY).Text($"\"{news}\"");
}
