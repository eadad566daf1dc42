namespace Plumefrolic.Server;

/// <summary>What somebody has made of a stage for his clan.</summary>
/// <param name="Clan">0 for a round that was given up.</param>
/// <param name="Score">Against par.</param>
/// <param name="BirdPoints">They count between equal scores.</param>
readonly record struct WarScore(long Clan, long Player, eCHAR_TYPE Golfer, int Stage, int Score, int BirdPoints = 0);
