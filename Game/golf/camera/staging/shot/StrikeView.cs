namespace Plumefrolic;

/// <summary>Shows the struck ball as it flies off, from where the golfer aimed or with the preset camera.</summary>
sealed class StrikeView(ShotCamera shot, SideAngleBounds sideBounds) : ShotView(shot)
{
    /// <summary>Longer than any flight.</summary>
    const float Never = 100f;

    /// <summary>Seconds after which a camera that rides on the ball has reached full flight.</summary>
    const float FullFlightTime = 1.4f;

    /// <summary>Degrees below the middle at which the camera stops rising, because a ball may land in front of its golfer.</summary>
    const float LowestBallDegrees = 16f;

    /// <summary>Metres after which the golfer no longer hides a putt.</summary>
    const float FarPuttDistance = 6f;

    /// <summary>If a course takes over the ball within this many seconds, there is no time for another view before.</summary>
    const float TakeoverLeadTime = 1.5f;

    SideAngleBounds sideBounds = sideBounds;

    public override IMPACTCAMERAPHASE Phase => IMPACTCAMERAPHASE.HIT;

    public override ShotView Step(CPlayer golfer, in BallSnapshot ball, float seconds)
    {
        if (Shot.Takeover is { } takeover && ball.HasJustReached(takeover.RoarTime)) Shot.Staging.Shake(CameraDirection.RoarShake);
        if (Shot.Preset is { IsShown: true } preset)
        {
            preset.Show(golfer, ball);
            if (preset.RidesOnBall) PlayRushingAir(golfer, ball);
        }
        else
        {
            sideBounds.Narrow(ball.DegreesRight);
            Shot.Framing.SideDegrees = sideBounds.Center;
            // a high ball may stay to the side, but would leave the picture at the top
            bool isTooHigh = ball.DegreesUp > Shot.Framing.MaxBallDegrees;
            if (sideBounds.HasBallArrived || isTooHigh)
                Shot.SpringLookAt(Shot.Framing.GetLookTarget(golfer, ball, GetMinPitch(ball, seconds)), ball, seconds);
        }
        if (Shot.Set == IMPACTCAMERASET.PUTT_A01 && CUtil.GetDistXZ(golfer.m_sBallSourcePosition, ball.Position) > FarPuttDistance)
            golfer.MakeOpaque();
        return IsOver(golfer, ball) ? Shot.BeginFlight(golfer, ball) : this;
    }

    bool IsOver(CPlayer golfer, in BallSnapshot ball)
    {
        if (Shot.Takeover is null)
        {
            if (CPhysics.Instance.IsTakenOverWithin(TakeoverLeadTime)) return false; // the view is cut then anyway
            if (CPhysics.Instance.HasPassedThrough is { } hasPassed) return hasPassed; // the cut hides the ball's jump
            if (Shot.Preset is { IsShown: true } preset && Shot.Type is not (IMPACTCAMERATYPE.APPROACH or IMPACTCAMERATYPE.PUTT))
                return preset.IsOver(golfer, ball);
        }
        if (Shot.Type != IMPACTCAMERATYPE.PUTT && ball.IsSettling) return true; // sand and deep grass stop it at once
        // short approaches land almost immediately
        bool hasBeenShown = Shot.Type != IMPACTCAMERATYPE.APPROACH || golfer.Swing.SecondsSinceStrike > ShotPreset.MinViewDuration;
        return hasBeenShown && ball.Time >= GetDuration(ball);
    }

    float? GetMinPitch(in BallSnapshot ball, float seconds)
    {
        float currentPitch = BallSnapshot.GetPitch(RoundCamera.m_sCurLookVector);
        return Shot.Set switch
        {
            IMPACTCAMERASET.NORMAL_B03 or IMPACTCAMERASET.NORMAL_B05 => currentPitch,
            IMPACTCAMERASET.NORMAL_A01 or IMPACTCAMERASET.NORMAL_E02 =>
                currentPitch + MathF.Min(10f * seconds, ball.DegreesUp + LowestBallDegrees),
            IMPACTCAMERASET.APPROACH_A01 or IMPACTCAMERASET.APPROACH_A04 or IMPACTCAMERASET.APPROACH_B01 => 0f,
            _ => null,
        };
    }

    /// <summary>How long the ball is watched from the golfer's position.</summary>
    float GetDuration(in BallSnapshot ball)
    {
        SkillSetting skills = SkillSetting.Instance;
        return Shot.Set switch
        {
            _ when Shot.Takeover is { } takeover => takeover.LeaveTime,
            IMPACTCAMERASET.PUTT_A02 => 0.2f,
            IMPACTCAMERASET.PUTT_A07 => 0.3f,
            _ when ball.BounceTime is null => Never,
            IMPACTCAMERASET.APPROACH_A01 or IMPACTCAMERASET.APPROACH_A04 => ball.BounceTime.Value + 0.5f,
            IMPACTCAMERASET.APPROACH_B01 => ball.BounceTime.Value - 1f,
            IMPACTCAMERASET.APPROACH_B02 => ball.BounceTime.Value - skills.TORNADO_ROTATETIME - 1f,
            _ when Shot.Type is IMPACTCAMERATYPE.APPROACH or IMPACTCAMERATYPE.PUTT => Never,
            _ when CPhysics.Instance.m_eSpecialSkill == SKILL.ROCKETSHOT =>
                skills.ROCKETSHOT_RISETIME + 0.5f * skills.ROCKETSHOT_FALLDELAYTIME,
            _ when Shot.Site?.XzPivot == BALLDROPCAMERAXZPIVOT.HIGHEST => 1f,
            IMPACTCAMERASET.NORMAL_A01 => 3.1f,
            IMPACTCAMERASET.NORMAL_B03 or IMPACTCAMERASET.NORMAL_B05 => 2.8f,
            _ => 2f,
        };
    }

    /// <summary>Adds air streaks and a rushing sound to a camera that rides on the ball.</summary>
    static void PlayRushingAir(CPlayer golfer, in BallSnapshot ball)
    {
        CEffectManager.Instance?.PlayWhile(INGAMEEFFECT.IGE_CAMERA_CHASING, condition: true);
        if (!ball.HasJustReached(FullFlightTime)) return;
        bool isPerfect = golfer.GetImpactZone() == eIMPACT_ZONE.PERFECT;
        SoundManager.Instance?.PlayGameSE(isPerfect ? "SE_ingame_whoosh_PERFECTSHOT" : "SE_ingame_whoosh_NICESHOT", 1f);
    }
}
