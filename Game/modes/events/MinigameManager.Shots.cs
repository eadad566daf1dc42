namespace Plumefrolic;

/// <content>A few balls from the same place: only what they leave to the pin counts.</content>
public sealed partial class MinigameManager : IShotListener
{
    /// <summary>Known as soon as the ball is struck, so that a round which is cut off meanwhile knows it too.</summary>
    void IShotListener.OnShot(CPlayer golfer, ShotResult shot)
    {
        if (RoomManager.Instance.IsNearPinGame) SetRemainDistanceListAsShotNumber(shot.Count, LeftBy(shot));
    }

    void IShotListener.OnRest(CPlayer golfer, ShotResult shot)
    {
        if (RoomManager.Instance.IsNearPinGame) UIWindowManager.Instance?.InGame?.ShowNearPinShot(shot.Count, LeftBy(shot));
    }

    /// <summary>A lost ball has got nowhere.</summary>
    static float LeftBy(ShotResult shot) => shot.IsHoleIn ? 0f : shot.IsLost ? shot.ToCup : shot.Left;

    /// <summary>Whether all balls of the round have been played.</summary>
    public static bool IsRoundOver(ShotResult shot) => RoomManager.Instance.IsNearPinGame && shot.Count >= MINIGAME_TOTAL_SHOT_COUNT;
}
