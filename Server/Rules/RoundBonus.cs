namespace Plumefrolic.Server;

/// <summary>By what a round pays more than its good shots.</summary>
/// <param name="Percent">Of bird points.</param>
/// <param name="PerfectShot">Bird points beside those that a perfect shot earns.</param>
/// <param name="Exp">Percent of experience.</param>
readonly record struct RoundBonus(int Percent, int PerfectShot, int Exp)
{
    /// <summary>Bird points for where the player stands.</summary>
    public int Standing { get; init; }

    /// <summary>The bird points of a round, with all that comes on top of its good shots.</summary>
    public int AddTo(int earned, int perfectShots)
    {
        int sum = earned + perfectShots * PerfectShot + Standing;
        return sum + sum * Percent / 100;
    }
}
