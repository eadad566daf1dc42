namespace Plumefrolic.Server;

/// <summary>What a game has come to for one clan.</summary>
/// <param name="Before">The clan's ladder points when the game began.</param>
/// <param name="Stages">Those that the clan has won.</param>
/// <param name="Plays">How often its members have played; 0 in results that were counted before this was kept.</param>
readonly record struct WarResult(int Game, long Clan, long Opponent, int Won, int Lost, int Before, int Points, int[] Stages, int Plays);
