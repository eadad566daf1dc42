namespace Plumefrolic.Server;

/// <summary>The result of a round of several players for one of them.</summary>
readonly record struct RoundResult(long Player, eCHAR_TYPE Golfer, eRESULT Result, bool HasGivenUp);
