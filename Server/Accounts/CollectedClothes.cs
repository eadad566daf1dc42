namespace Plumefrolic.Server;

/// <summary>The player's costume book: all pieces that the player has ever owned, and the sets whose rewards have been paid.</summary>
sealed class CollectedClothes
{
    public List<int> Pieces { get; set; } = [];

    public List<int> PaidSets { get; set; } = [];
}
