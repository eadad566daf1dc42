using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Server.Kestrel.Core;

namespace Plumefrolic.Server;

/// <summary>The chat: a socket for new messages, and web pages for the history.</summary>
sealed class Chat : IWebPages, IDisposable
{
    readonly ChatHall hall;
    readonly HouseTalk houseTalk;
    readonly ChatInvitations invitations;
    readonly Announcements announcements;
    readonly ChatSocket socket;
    readonly ChatPages pages;
    readonly Speech speech;
    readonly TalkHistory history;
    ListenOptions? listenOptions;

    public Chat(Store store, Sessions sessions, TimeProvider clock)
    {
        hall = new ChatHall(clock);
        speech = new Speech(sessions, clock);
        history = new TalkHistory(store, clock);
        houseTalk = new HouseTalk(hall, speech, history, clock);
        invitations = new ChatInvitations(hall);
        announcements = new Announcements(hall, clock);
        socket = new ChatSocket(sessions, hall, invitations, speech, history, houseTalk, clock) { Announcements = announcements };
        pages = new ChatPages(sessions, hall, speech, history, () => listenOptions!.IPEndPoint!.Port, clock);
    }

    /// <summary>See <see cref="ChatHall.ClanOf"/>.</summary>
    public Func<long, int> ClanOf { set => hall.ClanOf = value; }

    /// <summary>See <see cref="Announcements"/>.</summary>
    public string Announce(string command) => announcements.Execute(command);

    /// <param name="type">See <see cref="Speech.MemberJoins"/>.</param>
    public void TellClan(long clan, int type, params IReadOnlyList<long> members) => Tell(guest => guest.Clan == clan, type, members);

    /// <summary>Sends a message to all clans.</summary>
    public void TellClans(int type) => Tell(static guest => guest.Clan > 0, type, []);

    void Tell(Func<ChatClient, bool> isRecipient, int type, IReadOnlyList<long> members)
    {
        if (speech.WriteClanNews(type, members) is { } news) hall.Broadcast(isRecipient, ChatPages.CreateNewsFrame(news));
    }

    /// <summary>Called when a player has left a clan, whose messages must no longer arrive, whatever the client says.</summary>
    public void LeaveClan(long member)
    {
        hall.LeaveClan(member);
        invitations.EndInClan(member);
    }

    public void Whisper(long house, long listener, Occasion occasion) => houseTalk.Whisper(HousePlayers.Find(house)!, listener, occasion);

    /// <summary>Lets a house player greet a new member of the clan.</summary>
    public void Welcome(long house, long clan) => houseTalk.Welcome(HousePlayers.Find(house)!, (int)clan);

    /// <summary>Introduces a new member to the clan with the text of the application.</summary>
    public async Task Introduce(long member, string text)
    {
        if (hall.ClanOf(member) is not (> 0 and var clan) || speech.Introduce(member, text) is not { } line) return;
        await history.SaveClanTalk(clan, line);
        hall.TellClan(clan, line);
    }

    public void Listen(ListenOptions options) => (listenOptions = options).Run(socket.Serve);

    public void Map(WebApplication app) => pages.Map(app);

    public void Dispose()
    {
        houseTalk.Dispose();
        hall.Dispose();
    }
}
