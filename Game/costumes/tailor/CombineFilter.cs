namespace Plumefrolic;

/// <summary>The player's filter for the list of clothes to combine.</summary>
/// <param name="Golfers">A bit for each golfer whose clothes are shown.</param>
public sealed record CombineFilter(bool IsDescending = true, bool ShowsCostumes = true, bool ShowsPieces = true, int Golfers = int.MaxValue)
{
    public bool Shows(ItemData item) =>
        item.IsCostumePiece() ? ShowsPieces : ShowsCostumes && (Golfers & 1 << (int)item.characterlimit) != 0;
}
