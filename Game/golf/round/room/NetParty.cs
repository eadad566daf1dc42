/*
 * Keeps a party's member list and each member's mParty reference in step: joining sets the
 * reference, leaving clears it, and lookups go by userVexaKey.
 */
using Q4.GAME;

namespace Plumefrolic;

/// <summary>The participants who play together in a switch match.</summary>
public sealed partial class NetParty(int slot)
{
    readonly List<NetPlayer> members = [];

    public int Slot { get; } = slot;

    public IReadOnlyList<NetPlayer> Members => members;

    /// <summary>The party's result in the round so far.</summary>
    public RecordResult roundResult { get; set; } = new();

    public void AddMember(NetPlayer player)
    {
        // A key that is already present is ignored, so one account can't hold two places.
        if (IsPartyMember(player.userVexaKey)) return;
        members.Add(player);
        player.mParty = this;
    }

    public void RemoveMember(long key)
    {
        if (GetMember(key) is not { } member) return;
        members.Remove(member);
        member.mParty = null;
    }

    public void Dissolve()
    {
        // Only the back references are cleared; Members still lists the players afterwards.
        foreach (NetPlayer member in members) member.mParty = null;
    }

    public NetPlayer? GetMember(long key) => members.Find(member => member.userVexaKey == key);

    public bool IsPartyMember(long key) => GetMember(key) is not null;
}
