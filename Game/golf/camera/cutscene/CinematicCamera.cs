using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// The camera of one cut of a cinematic scene: it moves along its keys, relative to its parent, and reports when it has ended.
/// </summary>
public sealed class CinematicCamera : Component
{
    const float MinGroundClearance = 0.12f;

    CinematicCutData cut = new();
    UIPopupBase? caption;
    PresetCamera? movement;
    Camera? camera;
    float time;
    bool hasSplitScreen;

    /// <summary>Whether the camera is still moving.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Whether the next cut should now appear beside this one; true only once.</summary>
    public bool ShouldSplitScreen
    {
        get
        {
            if (hasSplitScreen || cut.type != eCinemaCutType.DIVISION_CAMERA || time < Duration - cut.time) return false;
            return hasSplitScreen = true;
        }
    }

    /// <summary>Seconds until the preset movement ends. A camera without one films for as long as the table says.</summary>
    float Duration => MathF.Max(movement?.End ?? cut.time, 0.1f);

    protected override void OnCreated() =>
        (movement, camera) = (Object.Get<PresetCamera>(), Object.GetInChildren<Camera>(includeHidden: true));

    public void StartAnimation(CinematicCutData row)
    {
        (cut, time, hasSplitScreen, IsPlaying) = (row, 0f, false, true);
        if (cut.cineScope || CinemaWindows.HasText(cut.textTableId))
            caption = UIWindowManager.Instance?.ShowCinema(cut.textTableId, Duration, cut.cineScope);
        if (cut.startScreenEffect == SCREENEFFECTTYPE.FADEIN && CameraDirection.Round is not null) SceneMainGame.StartScreenFadeIn();
        Move();
    }

    protected override void OnLateFrame()
    {
        if (!IsPlaying) return;
        time += Clock.Delta;
        Move();
        if (time < Duration) return;
        IsPlaying = false;
        if (!cut.hideAfterFinish || CameraDirection.Round is not { } round) return;
        if (cut.endScreenEffect == SCREENEFFECTTYPE.FADEOUT) round.StartScreenFadeOut();
        else if (cut.endScreenEffect == SCREENEFFECTTYPE.DISSOLVE) SceneMainGame.StartScreenDissolve();
    }

    void Move()
    {
        if (movement is null || Transform.Parent is not { } stage) return;
        PresetView view = movement.GetView(time);
        Vector3 point = stage.ToWorldPoint(view.Place);
        point.Y = MathF.Max(point.Y, Terrain.GetTerrainHeight(point) + MinGroundClearance);
        Vector3 lookTarget = stage.ToWorldPoint(view.Look);
        if (view.Ball > 0f && CPlayerManager.CurPlayerInstance() is { } golfer)
            lookTarget = Vector3.Lerp(lookTarget, golfer.GetBallPos(), view.Ball);
        Transform.Position = point;
        Transform.LookAt(lookTarget);
        camera?.FieldOfView = view.FieldOfView;
    }

    protected override void OnDisabled()
    {
        IsPlaying = false;
        if (caption is { Destroyed: false } popup) popup.OnClose(isForceClose: true, isAnimationSkip: true);
        caption = null;
    }
}
