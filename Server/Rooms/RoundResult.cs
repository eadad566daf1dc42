namespace Plumefrolic.Server;

/// <summary>What a round of several players came to for one of them.</summary>
readonly record struct RoundResult(long Player, eCHAR_TYPE Golfer, eRESULT Result, bool HasGivenUp);
