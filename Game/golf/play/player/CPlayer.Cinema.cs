using System.Numerics;

namespace Plumefrolic;

/// <content>Story scenes: the golfer moves, gestures and strikes balls that don't count. Afterwards the round is as it was.</content>
public partial class CPlayer
{
    public GolferCinema Cinema => field ??= new GolferCinema(this);

    public bool IsCinemaState() => Cinema.m_bCinemaState;

    /// <summary>Whether the ball has been struck, in the round or in a story.</summary>
    public bool IsBallStruck => Cinema.m_bCinemaState ? Cinema.IsCinemaAfterShot() : IsAfterShot();

    public void PlaceBall(Vector3 point)
    {
        m_CBall?.SetPosition(point);
        m_CBall?.Refresh();
    }
}
