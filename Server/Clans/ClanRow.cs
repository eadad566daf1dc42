namespace Plumefrolic.Server;

/// <summary>A member of a clan, or an applicant.</summary>
/// <param name="ApplicationText">The text of the application.</param>
readonly record struct ClanRow(long Player, eCLUB_POSITION Position, int Score, string ApplicationText, DateTime Since)
{
    public bool IsMember => Position is >= eCLUB_POSITION.MASTER and <= eCLUB_POSITION.MEMBER;

    public bool IsHouse => HouseKey.IsHouse(Player);
}
