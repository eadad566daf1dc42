using System.Text.Json.Nodes;
using static NetMessage.eCHAT_GAMEINVITE_STATE;

namespace Plumefrolic.Server;

/// <summary>
/// The open invitations in channels and clans. They end with the host's connection, because the host couldn't get any answers.
/// </summary>
sealed class ChatInvitations(ChatHall hall)
{
    /// <param name="Place">The number of the channel or the clan.</param>
    readonly record struct Invitation(ChatClient Host, CHAT_CONTENT Content, int Place, JsonObject Line)
    {
        public eCHAT_TYPE Kind => (eCHAT_TYPE)(int)Line["chat_type"]!;
    }

    /// <summary>The largest number of invitations for a new player, which is also the most that a game shows.</summary>
    const int MaxSent = 50;

    readonly List<Invitation> open = [];

    /// <summary>Handles a new invitation, or a change of its state.</summary>
    public void Update(ChatClient speaker, JsonObject line, CHAT_CONTENT content)
    {
        var invitation = new Invitation(speaker, content, GetPlace(speaker, content), line);
        if (!invitation.Kind.IsInvitation() || !Enum.TryParse((string?)line[invitation.Kind.StateKey()], out eCHAT_GAMEINVITE_STATE state))
            return;
        if (state == ACCEPT)
        {
            if (!IsOpen(invitation, (string?)line["other_uid"]))
                speaker.Send(CreateFrame(invitation with { Line = CreateEndLine(line, (string?)line["other_uid"]) }));
            return;
        }
        lock (open)
        {
            open.RemoveAll(other => (other.Host.Key, other.Kind, other.Content) == (speaker.Key, invitation.Kind, content));
            if (state == INVITE) open.Add(invitation);
        }
    }

    static int GetPlace(ChatClient guest, CHAT_CONTENT content) => content == CHAT_CONTENT.CLAN ? guest.Clan : guest.Group;

    /// <summary>
    /// Sends the open invitations to a player who has just joined. The game deletes all others, because it missed their end.
    /// </summary>
    public void SendOpen(ChatClient guest, CHAT_CONTENT content)
    {
        lock (open) // so that none can end meanwhile
        {
            int place = GetPlace(guest, content);
            foreach (Invitation invitation in open.Where(candidate => (candidate.Content, candidate.Place) == (content, place))
                .TakeLast(MaxSent))
                guest.Send(CreateFrame(invitation));
        }
    }

    bool IsOpen(Invitation accepted, string? host)
    {
        lock (open)
            return open.Exists(other =>
                ($"{other.Host.Key}", other.Kind, other.Content, other.Place) == (host, accepted.Kind, accepted.Content, accepted.Place));
    }

    /// <summary>Called when the host's connection is closed.</summary>
    public void End(ChatClient host) => End(invitation => invitation.Host == host);

    /// <summary>Called when the host connects again. The game repeats the invitation if the room is still open.</summary>
    public void End(long host) => End(invitation => invitation.Host.Key == host);

    /// <summary>Called when the host has left the clan.</summary>
    public void EndInClan(long host) => End(invitation => invitation.Host.Key == host && invitation.Content == CHAT_CONTENT.CLAN);

    void End(Predicate<Invitation> isOver)
    {
        List<Invitation> ended;
        lock (open)
        {
            ended = open.FindAll(isOver);
            open.RemoveAll(isOver);
        }
        foreach (Invitation invitation in ended)
            hall.Broadcast(guest => GetPlace(guest, invitation.Content) == invitation.Place,
                CreateFrame(invitation with { Line = CreateEndLine(invitation.Line, (string?)invitation.Line["user_uid"]) }));
    }

    static JsonObject CreateEndLine(JsonObject line, string? host)
    {
        var end = (JsonObject)line.DeepClone();
        (end["user_uid"], end["other_uid"], end["msg"]) = (host, "0", "");
        end[((eCHAT_TYPE)(int)line["chat_type"]!).StateKey()] = $"{CANCELLED}";
        return end;
    }

    static ChatFrameWriter CreateFrame(Invitation invitation) =>
        ChatClient.CreateFrame(invitation.Content == CHAT_CONTENT.CLAN ? ChatPacket.PACKET_ID_USER_GUILD_CHAT_NOTIFY
            : ChatPacket.PACKET_ID_USER_CHAT_NOTIFY).Text(PlainJson.Write(invitation.Line));
}
