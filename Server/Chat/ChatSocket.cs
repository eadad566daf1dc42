using System.Buffers;
using System.IO.Pipelines;
using Microsoft.AspNetCore.Connections;
using static NetMessage.ChatPacket;
using static NetMessage.ChatRules;

namespace Plumefrolic.Server;

/// <summary>
/// The connections of the chat. Messages are never forwarded unchanged: <see cref="Speech"/> sets the sender, and removes banned content.
/// </summary>
sealed class ChatSocket(Sessions sessions, ChatHall hall, ChatInvitations invitations, Speech speech, TalkHistory history,
    HouseTalk houseTalk,
    TimeProvider clock)
{
    public required Announcements Announcements { private get; init; }

    public async Task Serve(ConnectionContext connection)
    {
        using var guest = new ChatClient(connection, clock);
        hall.Connect(guest);
        try
        {
            await Serve(guest, connection.Transport.Input);
        }
        catch (Exception exception) when (exception is IOException or OperationCanceledException or ObjectDisposedException
            or InvalidDataException)
        {
            // The client has disconnected, or isn't a game.
        }
        catch (Exception exception)
        {
            Console.Error.WriteLine($"The chat connection of player {guest.Key} failed: {exception}");
        }
        finally
        {
            hall.Disconnect(guest);
            invitations.End(guest);
        }
    }

    async Task Serve(ChatClient guest, PipeReader input)
    {
        while (true)
        {
            ReadResult result = await input.ReadAsync();
            guest.MarkAlive();
            ReadOnlySequence<byte> rest = result.Buffer;
            while (!guest.IsClosing && ReadFrame(ref rest) is { } frame) await Handle(guest, frame);
            input.AdvanceTo(rest.Start, rest.End);
            if (guest.IsClosing || result.IsCompleted) return;
        }
    }

    static byte[]? ReadFrame(ref ReadOnlySequence<byte> rest)
    {
        Span<byte> start = stackalloc byte[sizeof(short)];
        if (rest.Length < start.Length) return null;
        rest.Slice(0, start.Length).CopyTo(start);
        int length = ChatFrame.ReadLength(start);
        if (rest.Length < length) return null;
        byte[] frame = rest.Slice(0, length).ToArray();
        rest = rest.Slice(length);
        return frame;
    }

    Task Handle(ChatClient guest, byte[] bytes)
    {
        var frame = new ChatFrame(bytes);
        if (frame.Id == PACKET_ID_LOGIN_V2_REQ) return Login(guest, ref frame);
        if (guest.Key is not { } key)
        {
            guest.Reject(ChatError.ERROR_INVALID_USER);
            return Task.CompletedTask;
        }
        bool isStored = frame.Id == PACKET_ID_USER_GUILD_CHAT_V2_REQ && frame.ReadInt() != 0;
        (_, _) = (frame.ReadLong(), frame.ReadLong()); // the sender's keys, which are known from the login
        return frame.Id switch
        {
            PACKET_ID_PING_REQ => Send(guest, ChatClient.CreateFrame(PACKET_ID_PING_RES).Int(frame.ReadInt())),
            PACKET_ID_GROUP_CHANGE_REQ => ChangeGroup(guest, frame.ReadInt()),
            PACKET_ID_LANG_CODE_CHANGE_REQ => ChangeLanguage(guest, frame.ReadInt()),
            PACKET_ID_GUILD_NUM_CHANGE_REQ => ChangeClan(guest, key, frame.ReadInt()),
            PACKET_ID_USER_CHAT_REQ => SayToChannel(guest, frame.ReadText()),
            PACKET_ID_USER_GUILD_CHAT_V2_REQ => SayToClan(guest, frame.ReadText(), isStored),
            PACKET_ID_USER_WHISPER_REQ => Whisper(guest, key, frame.ReadLong(), frame.ReadText()),
            _ => Task.CompletedTask,
        };
    }

    static Task Send(ChatClient guest, ChatFrameWriter frame)
    {
        guest.Send(frame);
        return Task.CompletedTask;
    }

    Task Login(ChatClient guest, ref ChatFrame frame)
    {
        _ = frame.ReadInt(); // the number of the chat server
        long key = frame.ReadLong();
        _ = frame.ReadInt(); // the number of the game server
        int loginKey = frame.ReadInt();
        if (guest.Key is not null || !IsKnown(guest, key, (uint)loginKey))
        {
            guest.Reject(ChatError.ERROR_INVALID_USER);
            return Task.CompletedTask;
        }
        (guest.Group, guest.Language, guest.Clan) = (frame.ReadInt(), frame.ReadInt(), hall.ClanOf(key));
        hall.Register(guest, key);
        invitations.End(key);
        houseTalk.Greet(guest.Group);
        guest.Send(ChatClient.CreateFrame(PACKET_ID_LOGIN_V2_RES).Long(guest.Sequence).Int(guest.Group).Int(guest.Language)
            .Int(guest.Clan));
        invitations.SendOpen(guest, CHAT_CONTENT.CHANNEL);
        invitations.SendOpen(guest, CHAT_CONTENT.CLAN);
        Announcements.SendActive(guest);
        return Task.CompletedTask;
    }

    bool IsKnown(ChatClient guest, long key, uint loginKey)
    {
        try
        {
            sessions.Check(guest.Address, key, loginKey);
            return sessions.Find(key) is not null;
        }
        catch (Refusal)
        {
            return false;
        }
    }

    Task ChangeGroup(ChatClient guest, int group)
    {
        (bool hasRoom, int previous) = (hall.HasRoom(group), guest.Group);
        if (hasRoom) guest.Group = group;
        guest.Send(ChatClient.CreateFrame(PACKET_ID_GROUP_CHANGE_RES).Int(hasRoom ? Done : Refused).Int(group));
        if (guest.Group != previous) invitations.SendOpen(guest, CHAT_CONTENT.CHANNEL);
        return Task.CompletedTask;
    }

    static Task ChangeLanguage(ChatClient guest, int language)
    {
        guest.Language = language;
        return Send(guest, ChatClient.CreateFrame(PACKET_ID_LANG_CODE_CHANGE_RES).Int(Done).Int(language).Int(guest.Group));
    }

    Task ChangeClan(ChatClient guest, long key, int clan)
    {
        int previous = guest.Clan;
        guest.Clan = hall.ClanOf(key);
        guest.Send(ChatClient.CreateFrame(PACKET_ID_GUILD_NUM_CHANGE_RES).Int(guest.Clan == clan ? Done : Refused).Int(guest.Clan));
        if (guest.Clan != previous) invitations.SendOpen(guest, CHAT_CONTENT.CLAN);
        return Task.CompletedTask;
    }

    /// <returns>Null if there is nothing to forward.</returns>
    string? Clean(ChatClient guest, string json, CHAT_CONTENT content)
    {
        if (speech.Clean(guest, json, content) is not { } line) return null;
        if (content != CHAT_CONTENT.FRIEND) invitations.Update(guest, line, content); // before any player can answer
        return PlainJson.Write(line);
    }

    Task SayToChannel(ChatClient guest, string json)
    {
        string? line = hall.CanSpeak(guest) ? Clean(guest, json, CHAT_CONTENT.CHANNEL) : null;
        guest.Send(ChatClient.CreateFrame(PACKET_ID_USER_CHAT_RES).Int(line is null ? Refused : Done));
        if (line is not null) hall.TellChannel(guest.Group, line);
        return Task.CompletedTask;
    }

    async Task SayToClan(ChatClient guest, string json, bool isStored)
    {
        int clan = guest.Clan; // the player may leave the clan while the line is being saved
        string? line = clan > 0 && hall.CanSpeak(guest) ? Clean(guest, json, CHAT_CONTENT.CLAN) : null;
        if (line is not null && isStored) await history.SaveClanTalk(clan, line);
        guest.Send(ChatClient.CreateFrame(PACKET_ID_USER_GUILD_CHAT_RES).Int(line is null ? Refused : Done));
        if (line is not null) hall.TellClan(clan, line);
    }

    /// <summary>Only notifies both players of the message, which each of them then requests separately.</summary>
    async Task Whisper(ChatClient guest, long key, long other, string json)
    {
        string? line = other != key && hall.CanSpeak(guest) && sessions.Find(other) is not null
            ? Clean(guest, json, CHAT_CONTENT.FRIEND) : null;
        long? savedStamp = line is null ? null : await history.SaveWhisper(key, other, line);
        guest.Send(ChatClient.CreateFrame(PACKET_ID_USER_WHISPER_RES).Int(line is null ? Refused : savedStamp is null ? NotStored : Done));
        if (savedStamp is not { } stamp) return;
        hall.TellOfWhisper(key, other, stamp);
        if (HousePlayers.Find(other) is { } listener) houseTalk.Whisper(listener, key, Occasion.ANSWER);
    }
}
