namespace Q4.GAME;

/// <summary>A ball of a party in a switch match: its strokes and its state.</summary>
public sealed class GamePartyRecord
{
    public Records shotRecord { get; } = new();

    /// <summary>The number of the ball's next stroke, or of its last one once it is in the cup.</summary>
    public int ShotCount { get; set; } = 1;

    public bool IsHoleOut { get; set; }

    /// <summary>Whether the ball's player has struck it or missed the turn, and waits until the balls change.</summary>
    public bool IsStruck { get; set; }

    public eSCORE Score => IsHoleOut ? CUtil.GetScore(ShotCount, Terrain.GetParNumber()) : eSCORE.SCORE_NONE;
}
