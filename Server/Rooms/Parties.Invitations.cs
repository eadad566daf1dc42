/*
 * Keeps one open invitation per host and turns an accepted one into a shared party. Invite stores
 * the invitation and starts its timer, Accept marks it and restarts the timer, and Join uses it up
 * by adding the guest to the host's party. Cancelling, declining, running out of time or a newer
 * invitation from the same host ends it earlier. The invitations and parties are read and changed
 * under accessLock, which the helpers without a lock of their own expect their callers to hold.
 */
namespace Plumefrolic.Server;

/// <content>Invitations to play a switch match as partners. A player who accepts has a few seconds to join.</content>
sealed partial class Parties
{
    sealed record Invitation(long Host, long Guest)
    {
        /// <summary>
        /// Join requires this to be set, while Decline skips such invitations, so an accepted one
        /// outlasts a disconnection until its timer ends it.
        /// </summary>
        public bool IsAccepted { get; set; }

        public ITimer? Timer { get; set; }
    }

    /// <summary>
    /// The second limit replaces the first on acceptance: a guest who accepts after 10 seconds can
    /// join until 30 seconds after the invitation.
    /// </summary>
    static readonly TimeSpan AnswerTimeout = TimeSpan.FromSeconds(15), JoinTimeout = TimeSpan.FromSeconds(20);

    /// <summary>By host: each can have only one open invitation.</summary>
    readonly Dictionary<long, Invitation> invitations = [];

    /// <summary>
    /// If two players invite each other, the later invitation is refused. Only players who may play switch matches can be invited.
    /// </summary>
    public void Invite(Player player, sGAME_REQ_PARTY_INVITE request, sGAME_ANS_PARTY_INVITE answer)
    {
        (long host, long guest) = (player.Account.Key, request.targetVexaKey);
        if (!CanPlay(player.Account)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_ENOUGH_CONDITION);
        // Loaded before the lock is taken, so that the others don't wait for the store.
        bool guestMayPlay = CanPlay(store.Load(guest));
        Party.Member member = Describe(player);
        lock (accessLock)
        {
            // A guest counts as busy in a room, in a full party or while inviting this very host;
            // a party with a free place is no obstacle.
            bool isBusy = rooms.GetRoom(guest) is not null || parties.TryGetValue(guest, out Party? guestParty) && guestParty.IsFull
                || invitations.GetValueOrDefault(guest)?.Guest == host;
            if (guest == host || isBusy || players.Find(guest) is null) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_CONNECTED);
            if (!guestMayPlay) throw new Refusal(eNETWORK_ERROR_MSG.NERR_INVALID_USERGRADE);
            Party party = parties.GetValueOrDefault(host) ?? CreateParty(isAnonymous: false, member);
            if (party.IsFull) throw new Refusal(eNETWORK_ERROR_MSG.NERR_PARTY_FULL);
            // Comes after all checks, so a refused request leaves the host's earlier invitation
            // open.
            Withdraw(host);
            Invitation invitation = invitations[host] = new Invitation(host, guest);
            StartTimer(invitation, AnswerTimeout);
            player.Afterwards(() =>
            {
                lock (accessLock) // otherwise the withdrawal could arrive before the invitation
                    if (invitations.GetValueOrDefault(host) == invitation)
                        players.Tell(guest,
                            new sGAME_NOT_PARTY_INVITE { fromVexakey = host, partySerial = party.Serial, inviteType = request.inviteType });
            });
        }
    }

    void StartTimer(Invitation invitation, TimeSpan time)
    {
        invitation.Timer?.Dispose();
        invitation.Timer = clock.CreateTimer(_ =>
        {
            // The invitation may have been removed or replaced while the callback waited for the
            // lock, and a newer one must not be withdrawn in its place.
            lock (accessLock)
                if (invitations.GetValueOrDefault(invitation.Host) == invitation) Withdraw(invitation.Host);
        }, null, time, Timeout.InfiniteTimeSpan);
    }

    void Withdraw(long host)
    {
        // The guest is told only if something was removed, so calling this without an open
        // invitation does nothing.
        if (RemoveInvitation(host) is { } withdrawn)
            players.Tell(withdrawn.Guest, new sGAME_NOT_PARTY_INVITE_CANCEL { fromVexakey = host });
    }

    /// <summary>Declines the unanswered invitations of a player who has disconnected, so that their hosts don't wait in vain.</summary>
    void Decline(long guest)
    {
        // The list is a copy, because the loop removes entries from the dictionary. The notice
        // leaves isAccept false, which tells the host of a refusal.
        lock (accessLock)
            foreach (Invitation invitation in invitations.Values.Where(invitation => invitation.Guest == guest && !invitation.IsAccepted)
                .ToList())
            {
                RemoveInvitation(invitation.Host);
                players.Tell(invitation.Host, new sGAME_NOT_PARTY_INVITE_ACCEPT { targetVexaKey = guest });
            }
    }

    Invitation? RemoveInvitation(long host)
    {
        if (!invitations.Remove(host, out Invitation? invitation)) return null;
        invitation.Timer?.Dispose();
        return invitation;
    }

    public void Cancel(Player player, sGAME_REQ_PARTY_INVITE_CANCEL request, sGAME_ANS_PARTY_INVITE_CANCEL answer) =>
        player.Afterwards(() =>
    {
        lock (accessLock) Withdraw(player.Account.Key);
    });

    public void Accept(Player player, sGAME_REQ_PARTY_INVITE_ACCEPT request, sGAME_ANS_PARTY_INVITE_ACCEPT answer)
    {
        (long host, long guest) = (request.fromVexakey, player.Account.Key);
        lock (accessLock)
        {
            // Invitations are found by host alone, so the guest must be compared too, or a player
            // could answer someone else's invitation.
            if (invitations.GetValueOrDefault(host) is not { } invitation || invitation.Guest != guest
                || !parties.TryGetValue(host, out Party? party))
                throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_CONNECTED);
            if (request.isAccept)
            {
                // The invitation stays in the dictionary because Join looks for it there; only a
                // refusal removes it at once.
                invitation.IsAccepted = true;
                StartTimer(invitation, JoinTimeout);
                (answer.fromVexaKey, answer.channelInfo.partySerial) = (host, party.Serial);
                answer.needChangeChannel = !channels.IsAt(player, eCHANNEL_TYPE.MULTIPLAY_SWITCH_MATCH_TYPE);
                answer.channelInfo.domainName.Put(player.Connection!.Host);
                answer.channelInfo.serverPort = (ushort)player.Connection.LocalAddress.Port;
            }
            else RemoveInvitation(host);
        }
        player.Afterwards(
            () => players.Tell(host, new sGAME_NOT_PARTY_INVITE_ACCEPT { targetVexaKey = guest, isAccept = request.isAccept }));
    }

    public void Join(Player player, sGAME_REQ_PARTY_JOIN request, sGAME_ANS_PARTY_JOIN answer)
    {
        Party.Member member = Describe(player);
        lock (accessLock)
        {
            // The request names only the party, so the host is found through an accepted
            // invitation to this player whose host's party has that serial.
            Party party = invitations.Values.FirstOrDefault(invitation => invitation.Guest == member.Key && invitation.IsAccepted
                && parties.GetValueOrDefault(invitation.Host)?.Serial == request.partySerial) is { } invited
                ? parties[invited.Host] : throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_CONNECTED);
            Party? previous = parties.GetValueOrDefault(member.Key);
            // the guest may have found a partner on the way
            if (party.IsFull || previous?.IsFull == true) throw new Refusal(eNETWORK_ERROR_MSG.NERR_PARTY_FULL);
            RemoveInvitation(party.Members[0].Key);
            // Either player may have been ready alone; previous is null for a guest without a
            // party.
            foreach (Party? single in (Party?[])[previous, party])
                if (single is not null && readySingles.Remove(single)) ResetReady(single);
            party.Members.Add(member);
            // Replaces the guest's entry for a previous party, so both players now lead to the
            // same one.
            parties[member.Key] = party;
            (answer.partySerial, answer.partyMembers) = (party.Serial, party.Describe());
            player.Afterwards(() => players.Tell(party.Members[0].Key, new sGAME_NOT_PARTY_JOIN { memeberInfo = party.Describe(member) }));
        }
    }

    /// <summary>A player who was ready alone has a partner now, and must get ready again.</summary>
    void ResetReady(Party single)
    {
        TellNoLongerReady(single);
        SetReady(single.Members[0], isReady: false);
        TellStatus(single, single.Members[0].Key, ePARTY_MEMBER_STATUS.NONE);
    }
}
