namespace Plumefrolic.Server;

/// <summary>What a game has come to for one clan.</summary>
/// <param name="Before">The clan's ladder points when the game began.</param>
readonly record struct WarResult(int Game, long Clan, long Opponent, int Won, int Lost, int Before, int Points);
