namespace Plumefrolic;

/// <summary>What is made of a ball that drops: the cup greets it, then its golfer is glad or sad.</summary>
public sealed class CupCeremony(CPlayer golfer)
{
    /// <summary>The cup has something to say to a ball that is about to drop.</summary>
    internal void GreetBall()
    {
        if (golfer.Swing.m_bHoleInSuccessDirection || golfer.m_playerPacketState < PLAYERSTATE.PS_SHOTINFO
            || !CPhysics.Instance.IsAboutToStop(CameraDirection.ImpactHoleInSuccessPreStart)) return;
        golfer.Swing.m_bHoleInSuccessDirection = true;
        if (Room.IsNearPinGame)
        {
            // each ball comes from the tee
            if (golfer.m_bShotResultIsHoleIn) CEffectManager.Instance?.Play(INGAMEEFFECT.IGE_HOLE_ALBATROSS);
            return; // what is told are the distances
        }
        if (!golfer.m_bShotResultIsHoleIn && !golfer.m_bShotResultIsDoublePar) return;
        CPlayer.Round?.StartImpactHoleInSuccess();
        if (golfer.m_bShotResultIsHoleIn && golfer.IsLongPutting() && golfer.Result.Score <= eSCORE.SCORE_PAR
            && RandomSource.Shared.Chance(0.5f))
            golfer.PlayAnimationVoice(PLAYERANIMATION.PA_PUTTERLONG_SUCCESS, -1f);
    }

    /// <summary>After a good score from off the green the cup has more to show.</summary>
    bool IsCupSeen => golfer.Swing.IsConceding ? IsTapInOver
        : golfer.IsPutting() || !golfer.m_bShotResultIsHoleIn || golfer.Result.Score > eSCORE.SCORE_BIRDIE
        ? golfer.m_fPlayerStateTime >= CameraDirection.ImpactHoleInSuccessSkipTime
        : golfer.m_fPlayerStateTime >= CameraDirection.ImpactChipInSuccessSkipTime && Eye.IsCeremonyOver;

    /// <summary>
    /// A conceded putt is tapped in at leisure. Its golfer is seen to the end of that, and through black the picture comes to the joy.
    /// </summary>
    bool IsTapInOver
    {
        get
        {
            float left = golfer.AnimationLength - golfer.AnimationTime;
            if (left <= CConst.CAMERA_FADE_TIME && !SceneMainGame.IsScreenCovered) CPlayer.Round?.StartScreenFadeOut();
            return left <= 0f;
        }
    }

    internal void UpdateHoleInCeremony()
    {
        if (golfer.m_fPlayerStateTime > CPlayer.LongestStaging)
        {
            CPlayer.Round?.EndHoleInDirection();
        }
        else if (golfer.Swing.m_bHoleInDirection)
        {
            CameraDirection.Instance?.SetEventDuration(EVENTTYPE.HOLEIN_CEREMONYANIMATIONSTART, golfer.AnimationLength);
        }
        else if (IsCupSeen)
        {
            golfer.Swing.m_bHoleInDirection = true;
            if (golfer.Swing.IsConceding) SceneMainGame.StartScreenFadeIn(wait: CConst.CAMERA_FADE_TIME);
            if (CPlayer.Round is { } round) round.StartHoleInDirection(dissolve: true);
        }
    }
}
