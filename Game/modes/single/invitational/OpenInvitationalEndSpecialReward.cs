namespace Plumefrolic;

/// <summary>Who has won a special prize of the week that is over.</summary>
/// <param name="teamName">Empty for nobody.</param>
/// <param name="targetCount">How many others have won it, too.</param>
/// <param name="record">Centimetres, or holes in one.</param>
public sealed record OpenInvitationalEndSpecialReward(string teamName, int targetCount, int record, bool isMyTeam);
