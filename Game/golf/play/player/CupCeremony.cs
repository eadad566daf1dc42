namespace Plumefrolic;

/// <summary>The ceremony when a ball drops: first an effect at the cup, then the golfer's reaction.</summary>
public sealed class CupCeremony(CPlayer golfer)
{
    /// <summary>Starts the cup's effect for a ball that is about to drop.</summary>
    internal void StartCupEffect()
    {
        if (golfer.Swing.m_bHoleInSuccessDirection || golfer.m_playerPacketState < PLAYERSTATE.PS_SHOTINFO
            || !CPhysics.Instance.IsAboutToStop(CameraDirection.ImpactHoleInSuccessPreStart)) return;
        golfer.Swing.m_bHoleInSuccessDirection = true;
        if (Room.IsNearPinGame)
        {
            // always a hole in one, because each ball is played from the tee
            if (golfer.m_bShotResultIsHoleIn) CEffectManager.Instance?.Play(INGAMEEFFECT.IGE_HOLE_ALBATROSS);
            return; // only the distances are announced
        }
        if (!golfer.m_bShotResultIsHoleIn && !golfer.m_bShotResultIsDoublePar) return;
        CPlayer.Round?.StartImpactHoleInSuccess();
        if (golfer.m_bShotResultIsHoleIn && golfer.IsLongPutting() && golfer.Result.Score <= eSCORE.SCORE_PAR
            && RandomSource.Shared.Chance(0.5f))
            golfer.PlayAnimationVoice(PLAYERANIMATION.PA_PUTTERLONG_SUCCESS, -1f);
    }

    /// <summary>Whether the cup has been shown for long enough. After a good score from off the green, it takes longer.</summary>
    bool IsCupShownLongEnough => golfer.Swing.IsTapIn ? IsTapInOver
        : golfer.IsPutting() || !golfer.m_bShotResultIsHoleIn || golfer.Result.Score > eSCORE.SCORE_BIRDIE
        ? golfer.m_fPlayerStateTime >= CameraDirection.ImpactHoleInSuccessSkipTime
        : golfer.m_fPlayerStateTime >= CameraDirection.ImpactChipInSuccessSkipTime && RoundCamera.IsCeremonyOver;

    /// <summary>
    /// Whether the golfer has finished tapping in a conceded putt. The whole movement is shown, and the view fades through black to the
    /// celebration.
    /// </summary>
    bool IsTapInOver
    {
        get
        {
            float secondsLeft = golfer.AnimationLength - golfer.AnimationTime;
            if (secondsLeft <= CConst.CAMERA_FADE_TIME && !SceneMainGame.IsScreenCovered) CPlayer.Round?.StartScreenFadeOut();
            return secondsLeft <= 0f;
        }
    }

    internal void UpdateHoleInCeremony()
    {
        if (golfer.m_fPlayerStateTime > CPlayer.MaxStagingTime)
        {
            CPlayer.Round?.EndHoleInDirection();
        }
        else if (golfer.Swing.m_bHoleInDirection)
        {
            CameraDirection.Instance?.SetEventDuration(EVENTTYPE.HOLEIN_CEREMONYANIMATIONSTART, golfer.AnimationLength);
        }
        else if (IsCupShownLongEnough)
        {
            golfer.Swing.m_bHoleInDirection = true;
            if (golfer.Swing.IsTapIn) SceneMainGame.StartScreenFadeIn(wait: CConst.CAMERA_FADE_TIME);
            if (CPlayer.Round is { } round) round.StartHoleInDirection(dissolve: true);
        }
    }
}
