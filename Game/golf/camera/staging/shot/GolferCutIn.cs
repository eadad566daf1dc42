namespace Plumefrolic;

/// <summary>Shows the golfer beside a long putt with good prospects, and zooms in on the ball.</summary>
sealed class GolferCutIn(bool isPending)
{
    /// <summary>Seconds after the start of a putt at which the golfer appears.</summary>
    const float CutInTime = 1f;

    const float ZoomFieldOfView = 18f;

    /// <summary>How slowly the ball returns to its place in the picture when the golfer's view has closed.</summary>
    const float ReturnStiffness = 0.004f;

    bool isPending = isPending;
    bool hasStarted;
    float splitFraction;

    public void Step(CPlayer golfer, ShotCamera shot, in BallSnapshot ball)
    {
        if (!isPending || ball.Time <= CutInTime) return;
        (isPending, hasStarted) = (false, true);
        CameraManager cameraManager = RoundCamera;
        cameraManager.StartScreenSplit();
        golfer.MakeOpaque();
        golfer.PlayAnimationVoice(PLAYERANIMATION.PA_PUTTERLONG_CUTIN, -1f);
        if (shot.Zoom is null && cameraManager.MainCamera is { } camera)
            shot.StartZoom(new Zoom(ZoomFieldOfView, 0.02f), from: camera.FieldOfView);
    }

    /// <summary>The limit for the ball's height in the picture, which is lower beside the golfer's view.</summary>
    public float LimitBallHeight(float maxDegreesUp)
    {
        if (!hasStarted) return maxDegreesUp;
        CameraManager cameraManager = RoundCamera;
        splitFraction = cameraManager.m_bSplitScreenMode ? cameraManager.GetCurScreenSplitRatio()
            : CUtil.SpringDamp(splitFraction, 0f, ReturnStiffness, cameraManager.m_fRuntime);
        return float.Lerp(maxDegreesUp, GameEngine.m_fSplitLookOff, splitFraction);
    }
}
