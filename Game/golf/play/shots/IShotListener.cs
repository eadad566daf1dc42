namespace Plumefrolic;

/// <summary>
/// Follows the strokes of the player's own golfer: missions, records and everything else that counts them. <see cref="ShotListeners"/>
/// lists all who do.
/// </summary>
public interface IShotListener
{
    /// <summary>The golfer has come to its ball and aims.</summary>
    void OnAddress(CPlayer golfer) { }

    /// <summary>
    /// The player has pressed for the stroke, and the golfer swings. One that is seen again after a break was struck before it.
    /// </summary>
    void OnStrike(CPlayer golfer) { }

    /// <summary>The stroke counts: it is judged and written down. The ball may still be seen to fly.</summary>
    void OnShot(CPlayer golfer, ShotResult shot) { }

    /// <summary>The ball is seen at rest or in the cup.</summary>
    void OnRest(CPlayer golfer, ShotResult shot) { }
}
