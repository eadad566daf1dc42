namespace Plumefrolic.Server;

/// <summary>Somebody in a clan, or at its door.</summary>
/// <param name="Words">With which he asked to come in.</param>
readonly record struct ClanRow(long Player, eCLUB_POSITION Position, int Score, string Words, DateTime Since)
{
    public bool IsMember => Position is >= eCLUB_POSITION.MASTER and <= eCLUB_POSITION.MEMBER;

    public bool IsHouse => HouseKey.IsHouse(Player);
}
