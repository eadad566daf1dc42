namespace Plumefrolic;

/// <content>A few balls from the same place: only what they leave to the pin counts.</content>
public sealed partial class MinigameManager : IShotListener
{
    /// <summary>A lost ball has got nowhere.</summary>
    void IShotListener.OnRest(CPlayer golfer, ShotResult shot)
    {
        if (!RoomManager.Instance.IsNearPinGame) return;
        float left = shot.IsHoleIn ? 0f : shot.IsLost ? shot.ToCup : shot.Left;
        SetRemainDistanceListAsShotNumber(shot.Count, left);
        UIWindowManager.Instance?.InGame?.ShowNearPinShot(shot.Count, left);
    }

    /// <summary>Whether all balls of the round have been played.</summary>
    public static bool IsRoundOver(ShotResult shot) => RoomManager.Instance.IsNearPinGame && shot.Count >= MINIGAME_TOTAL_SHOT_COUNT;
}
