namespace Plumefrolic.Server;

/// <summary>The player's book of clothes: all that he has ever had, and the sets that he was paid for.</summary>
sealed class CollectedClothes
{
    public List<int> Pieces { get; set; } = [];

    public List<int> PaidSets { get; set; } = [];
}
