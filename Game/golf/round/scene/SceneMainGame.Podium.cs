namespace Plumefrolic;

/// <content>
/// A podium on the green. Testers use it to see how a golfer behaves in first, second and third place; it ends the round.
/// </content>
public sealed partial class SceneMainGame
{
    SceneObject? m_Award;

    [CheatMenu("Cheat/InGame/AwardResult")]
    static void AwardResult()
    {
        if (CPlayerManager.MyPlayerInstance() is null || CameraDirection.Instance is not { } direction) return;
        direction.EndCameraDirection();
        direction.StartCameraDirection(DIRECTIONTYPE.AWARD_PODIUM, [new MessageParam()]);
    }

    /// <summary>Builds the podium. The camera follows as soon as everybody stands on it.</summary>
    public void StartAwardCeremony()
    {
        if (Golfer?.GetNetPlayer() is not { } winner || Terrain.GetAwardTransform(0) is not { } awardSpot) return;
        if (winner.GetDeckInfo(winner.CharType, winner.IsFriendChar()) is not { } deck) return;
        if (m_Award != null) m_Award.Destroy();
        m_Award = WinnersPodium.Create();
        if (m_Award is null) return;
        (m_Award.Transform.Position, m_Award.Transform.Rotation) =
            (Terrain.GetTerrainHeightPosition(awardSpot.Position), awardSpot.Rotation);
        CPlayerOutGame best = WinnersPodium.Fill(m_Award, [deck, deck, deck])[0];
        CameraDirection.Instance?.SetEventDuration(EVENTTYPE.AWARD_PODIUM_ANIMATIONSTART, best.AnimationLength);
        MessageQueue.SendEvent("SceneMainGame/StartAwardCameraCeremony", 0.001f, []);
    }

    /// <summary>The round's golfer is replaced by the podium's winner, who gets the camera.</summary>
    public void StartAwardCameraCeremony()
    {
        if (Golfer is not { } golfer || m_Award == null || WinnersPodium.GetStep(m_Award, 0) is not { } step) return;
        golfer.SetState(PLAYERSTATE.PS_AWARD);
        golfer.ShowModel(false);
        (golfer.Transform.Position, golfer.Transform.Rotation) = (step.Position, step.Rotation);
        ShowCeremony(CAMERA_CEREMONY.CEREMONY_WINNER);
        PlayGoldMedal(step);
        UIWindowManager.Instance?.InGame?.HideAll();
    }

    static void PlayGoldMedal(Transform winner) =>
        EffectTriggerOneshot.Instance?.PlayOneShot(ONESHOT_TYPE.UI_ROUND_RESULT_MEDAL, winner.Position, winner.Rotation);
}
