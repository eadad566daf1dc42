namespace Plumefrolic;

/// <summary>A member of whom something is to be decided.</summary>
/// <param name="Decided">What the row's button does.</param>
sealed record ClanChoice(ClanMemberModel Member, Action<ClanMemberModel> Decided);
