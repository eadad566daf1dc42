namespace Plumefrolic.Server;

/// <summary>One or two players who want to play against another pair.</summary>
/// <param name="isAnonymous">Whether the server has matched the players for a single round.</param>
sealed class Party(int serial, bool isAnonymous)
{
    public const int Size = 2;

    /// <summary>A player with a golfer and the items that can be used up.</summary>
    public sealed record Member(JOIN_INFO Info, List<SPEND_ITEM> Items)
    {
        public long Key => Info.userVexaKey;

        public bool IsReady { get; set; }
    }

    public int Serial => serial;

    public bool IsAnonymous => isAnonymous;

    /// <summary>The first one is the leader.</summary>
    public List<Member> Members { get; } = [];

    public bool IsFull => Members.Count == Size;

    public bool IsReady => IsFull && Members.TrueForAll(static member => member.IsReady);

    public IEnumerable<long> Keys => Members.Select(static member => member.Key);

    public List<PARTY_JOIN_INFO> Describe() => Members.ConvertAll(Describe);

    public PARTY_JOIN_INFO Describe(Member member) => new()
    {
        userVexaKey = member.Key, teamName = member.Info.teamName, isPartyLeader = member == Members[0], deckInfos = member.Info.deckInfos,
        grade = member.Info.grade,
    };
}
