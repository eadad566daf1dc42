namespace Plumefrolic;

/// <summary>A member for whom an action can be chosen.</summary>
/// <param name="OnChosen">The action of the row's button.</param>
sealed record ClanMemberChoice(ClanMemberModel Member, Action<ClanMemberModel> OnChosen);
