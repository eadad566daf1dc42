namespace Plumefrolic;

/// <summary>Shows the golfer beside a long putt with good prospects, and zooms in on the ball.</summary>
sealed class GolferCutIn(bool wanted)
{
    /// <summary>Seconds after the start of a putt at which the golfer appears.</summary>
    const float CutInTime = 1f;

    const float NearView = 18f;

    /// <summary>How slowly the ball returns to its place in the picture when the golfer's view has closed.</summary>
    const float Farewell = 0.004f;

    bool wanted = wanted;
    bool seen;
    float room;

    public void Step(CPlayer golfer, ShotCamera shot, in BallSnapshot ball)
    {
        if (!wanted || ball.Time <= CutInTime) return;
        (wanted, seen) = (false, true);
        CameraManager eye = Eye;
        eye.StartScreenSplit();
        golfer.MakeOpaque();
        golfer.PlayAnimationVoice(PLAYERANIMATION.PA_PUTTERLONG_CUTIN, -1f);
        if (shot.Zoom is null && eye.MainCamera is { } camera) shot.StartZoom(new Zoom(NearView, 0.02f), from: camera.FieldOfView);
    }

    /// <summary>The limit for the ball's height in the picture, which is lower beside the golfer's view.</summary>
    public float Lower(float highest)
    {
        if (!seen) return highest;
        CameraManager eye = Eye;
        room = eye.m_bSplitScreenMode ? eye.GetCurScreenSplitRatio() : CUtil.SpringDamp(room, 0f, Farewell, eye.m_fRuntime);
        return float.Lerp(highest, CEngine.Instance!.m_fSplitLookOff, room);
    }
}
