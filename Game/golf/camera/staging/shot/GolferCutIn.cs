namespace Plumefrolic;

/// <summary>A golfer who hopes for a long putt is seen beside it, and the picture draws nearer to the ball.</summary>
sealed class GolferCutIn(bool wanted)
{
    /// <summary>Seconds of a putt after which the golfer is cut in.</summary>
    const float CutInTime = 1f;

    const float NearView = 18f;

    /// <summary>How slowly the ball goes back to its place when the golfer is gone.</summary>
    const float Farewell = 0.004f;

    bool wanted = wanted;
    bool seen;
    float room;

    public void Step(CPlayer golfer, ShotCamera shot, in BallSight ball)
    {
        if (!wanted || ball.Time <= CutInTime) return;
        (wanted, seen) = (false, true);
        CameraManager eye = Eye;
        eye.StartScreenSplit();
        golfer.MakeOpaque();
        golfer.PlayAnimationVoice(PLAYERANIMATION.PA_PUTTERLONG_CUTIN, -1f);
        if (shot.Zoom is null && eye.MainCamera is { } camera) shot.StartZoom(new Zoom(NearView, 0.02f), from: camera.FieldOfView);
    }

    /// <summary>How far above the middle the ball may be: beside the golfer's picture it is kept lower.</summary>
    public float Lower(float highest)
    {
        if (!seen) return highest;
        CameraManager eye = Eye;
        room = eye.m_bSplitScreenMode ? eye.GetCurScreenSplitRatio() : CUtil.SpringDamp(room, 0f, Farewell, eye.m_fRuntime);
        return float.Lerp(highest, CEngine.Instance!.m_fSplitLookOff, room);
    }
}
