namespace Plumefrolic;

/// <summary>
/// Follows the strokes of the player's own golfer, for missions, records and the like. <see cref="ShotListeners"/> lists all
/// implementations.
/// </summary>
public interface IShotListener
{
    /// <summary>Called when the golfer starts to aim.</summary>
    void OnAddress(CPlayer golfer) { }

    /// <summary>
    /// Called when the player has pressed for the stroke and the golfer swings. Not called again if the stroke is repeated after a restart.
    /// </summary>
    void OnStrike(CPlayer golfer) { }

    /// <summary>Called when the stroke has been judged and recorded. The ball may still be visibly flying.</summary>
    void OnShot(CPlayer golfer, ShotResult shot) { }

    /// <summary>Called when the ball has visibly stopped or dropped.</summary>
    void OnRest(CPlayer golfer, ShotResult shot) { }
}
