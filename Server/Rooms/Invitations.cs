using System.Collections.Concurrent;

namespace Plumefrolic.Server;

/// <summary>Invitations to a round. The invited player has to answer soon, and then waits for the host to open a room.</summary>
[RateLimited]
sealed class Invitations
{
    sealed record Invitation(long Host, long Guest)
    {
        public bool IsAccepted { get; set; }

        public ITimer? Timer { get; set; }
    }

    static readonly TimeSpan AnswerTimeout = TimeSpan.FromSeconds(15), RoomTimeout = TimeSpan.FromSeconds(20);

    readonly Rooms rooms;
    readonly Channels channels;
    readonly OnlinePlayers players;
    readonly TimeProvider clock;

    /// <summary>In a match, a host can have only one open invitation.</summary>
    readonly ConcurrentDictionary<(long Host, long Guest), Invitation> open = [];

    /// <summary>Two players may invite each other at the same moment.</summary>
    readonly Lock inviteLock = new();

    /// <summary>
    /// Withdraws a host's invitations when the host leaves the room or a round begins. When a player disconnects, unanswered invitations
    /// from and to the player end as well. A guest who has accepted keeps waiting while the host moves to the room.
    /// </summary>
    public Invitations(Rooms rooms, Channels channels, OnlinePlayers players, TimeProvider clock)
    {
        (this.rooms, this.channels, this.players, this.clock) = (rooms, channels, players, clock);
        rooms.PlayerLeft += WithdrawAll;
        players.Disconnected += player =>
        {
            if (player.Key is not { } key) return;
            Decline(key);
            foreach (Invitation invitation in open.Values)
                if (invitation.Host == key && !invitation.IsAccepted) Withdraw(key, invitation.Guest);
        };
        rooms.RoundChanged += room =>
        {
            if (room.Round is not { IsOver: false }) return;
            foreach (Member member in room.Members.Where(static member => !member.IsAway)) WithdrawAll(member.Key);
        };
    }

    /// <summary>If two players invite each other, the later invitation is refused.</summary>
    public void Invite(Player player, sGAME_REQ_FRIENDLY_MODE_INVITE request, sGAME_ANS_FRIENDLY_MODE_INVITE answer)
    {
        long host = player.Account.Key, guest = request.friendVexakey;
        var invitation = new Invitation(host, guest);
        lock (inviteLock)
        {
            bool isBusy = rooms.GetRoom(guest) is { IsLeftAlone: false } || open.ContainsKey((guest, host));
            if (guest == host || isBusy || players.Find(guest) is null) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_CONNECTED);
            // otherwise the guest would accept in vain
            if (rooms.GetRoom(host) is { IsFull: true }) throw new Refusal(eNETWORK_ERROR_MSG.NERR_FULL_PLAYER);
            Withdraw(host, guest);
            if (request.gameMode == eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY_MATCH) WithdrawAll(host);
            open[(host, guest)] = invitation;
        }
        StartTimer(invitation, AnswerTimeout);
        answer.friendVexakey = guest;
        player.Afterwards(() =>
        {
            lock (invitation) // otherwise the withdrawal could arrive before the invitation
                if (IsOpen(invitation))
                    players.Tell(guest, new sGAME_NOT_FRIENDLY_MODE_INVITE { friendVexakey = host, gameMode = request.gameMode });
        });
    }

    bool IsOpen(Invitation invitation) =>
        open.TryGetValue((invitation.Host, invitation.Guest), out Invitation? current) && current == invitation;

    void StartTimer(Invitation invitation, TimeSpan time)
    {
        invitation.Timer?.Dispose();
        invitation.Timer = clock.CreateTimer(_ =>
        {
            if (IsOpen(invitation)) Withdraw(invitation.Host, invitation.Guest);
        }, null, time, Timeout.InfiniteTimeSpan);
    }

    void WithdrawAll(long host)
    {
        foreach ((long other, long guest) in open.Keys)
            if (other == host) Withdraw(host, guest);
    }

    void Withdraw(long host, long guest)
    {
        if (Remove(host, guest) is not { } withdrawn) return;
        lock (withdrawn) players.Tell(guest, new sGAME_NOT_FRIENDLY_MODE_INVITE_CANCEL { friendVexakey = host });
    }

    void Decline(long guest)
    {
        foreach (Invitation invitation in open.Values)
            if (invitation.Guest == guest && !invitation.IsAccepted && Remove(invitation.Host, guest) is not null)
                players.Tell(invitation.Host, new sGAME_NOT_FRIENDLY_MODE_INVITE_ACCEPT { friendVexakey = guest });
    }

    Invitation? Remove(long host, long guest)
    {
        if (!open.TryRemove((host, guest), out Invitation? invitation)) return null;
        invitation.Timer?.Dispose();
        return invitation;
    }

    public void Cancel(Player player, sGAME_REQ_FRIENDLY_MODE_INVITE_CANCEL request, sGAME_ANS_FRIENDLY_MODE_INVITE_CANCEL answer) =>
        player.Afterwards(() => WithdrawAll(player.Account.Key));

    public void Accept(Player player, sGAME_REQ_FRIENDLY_MODE_INVITE_ACCEPT request, sGAME_ANS_FRIENDLY_MODE_INVITE_ACCEPT answer)
    {
        long host = request.friendVexakey, guest = player.Account.Key;
        if (!open.TryGetValue((host, guest), out Invitation? invitation) || !players.IsOnline(host))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_CONNECTED);
        answer.isAccept = invitation.IsAccepted = request.isAccept;
        if (request.isAccept) StartTimer(invitation, RoomTimeout);
        else Remove(host, guest);
        player.Afterwards(
            () => players.Tell(host, new sGAME_NOT_FRIENDLY_MODE_INVITE_ACCEPT { friendVexakey = guest, isAccept = request.isAccept }));
    }

    /// <summary>Makes a guest who has accepted move to the host's room.</summary>
    public void SendToRoom(Player player, sGAME_REQ_FRIENDLY_MODE_ROOM_INVITE request, sGAME_ANS_FRIENDLY_MODE_ROOM_INVITE answer)
    {
        long host = player.Account.Key, guest = request.friendVexakey;
        if (rooms.GetRoom(host) is not { } room) throw new Refusal(eNETWORK_ERROR_MSG.NERR_INVALID_ROOM);
        bool hasAccepted = open.TryGetValue((host, guest), out Invitation? invitation) && invitation.IsAccepted, hasRoom = false;
        room.Run(() => hasRoom = room.Invite(guest, hasAccepted));
        if (!hasRoom)
        {
            Withdraw(host, guest); // otherwise the guest would wait for a full room
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_FULL_PLAYER);
        }
        if (!hasAccepted) return;
        Remove(host, guest);
        if (players.Find(guest)?.Connection is not { } connection) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_CONNECTED);
        channels.Assign(guest, room.IsMatch ? eCHANNEL_TYPE.MULTIPLAY_FRIENDLY_MATCH_CHANNEL_TYPE : eCHANNEL_TYPE.FRIENDLY_MODE);
        var notice = new sGAME_NOT_FRIENDLY_MODE_ROOM_INVITE
        {
            friendVexakey = host, multiPlayServPort = (ushort)connection.LocalAddress.Port, multiPlayRoomIdx = (ushort)room.Index,
        };
        notice.multiPlayDomainName.Put(connection.Host);
        player.Afterwards(() => connection.Send(notice));
    }
}
