namespace Plumefrolic.Server;

/// <summary>The result of a war for one clan.</summary>
/// <param name="Before">The clan's ladder points at the start of the war.</param>
/// <param name="Stages">The stages that the clan has won.</param>
/// <param name="Plays">The number of rounds played by its members; 0 in old results, which don't contain it.</param>
readonly record struct WarResult(int Game, long Clan, long Opponent, int Won, int Lost, int Before, int Points, int[] Stages, int Plays);
