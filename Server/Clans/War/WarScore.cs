namespace Plumefrolic.Server;

/// <summary>A player's result on a stage in a clan war.</summary>
/// <param name="Clan">0 for a round that was given up.</param>
/// <param name="Score">Relative to par.</param>
/// <param name="BirdPoints">Decide between equal scores.</param>
readonly record struct WarScore(long Clan, long Player, eCHAR_TYPE Golfer, int Stage, int Score, int BirdPoints = 0);
