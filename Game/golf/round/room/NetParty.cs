namespace Plumefrolic;

/// <summary>The participants who play together in a switch match.</summary>
public sealed partial class NetParty(int slot)
{
    readonly List<NetPlayer> members = [];

    public int Slot { get; } = slot;

    public IReadOnlyList<NetPlayer> Members => members;

    public void AddMember(NetPlayer player)
    {
        members.Add(player);
        player.mParty = this;
    }

    public void RemoveMember(long key) => members.RemoveAll(member => member.userVexaKey == key);

    public bool IsPartyMember(long key) => members.Exists(member => member.userVexaKey == key);
}
