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
    PresetCamera? way;
    Camera? eye;
    float time;
    bool divided;

    /// <summary>Whether the camera is still moving.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Whether the next cut should now appear beside this one; true only once.</summary>
    public bool ShouldSplitScreen
    {
        get
        {
            if (divided || cut.type != eCinemaCutType.DIVISION_CAMERA || time < Length - cut.time) return false;
            return divided = true;
        }
    }

    /// <summary>Seconds until the preset movement ends. A camera without one films for as long as the table says.</summary>
    float Length => MathF.Max(way?.End ?? cut.time, 0.1f);

    protected override void OnCreated() => (way, eye) = (Object.Get<PresetCamera>(), Object.GetInChildren<Camera>(hidden: true));

    public void StartAnimation(CinematicCutData row)
    {
        (cut, time, divided, IsPlaying) = (row, 0f, false, true);
        if (cut.cineScope || CinemaWindows.HasWords(cut.textTableId))
            caption = UIWindowManager.Instance?.ShowCinema(cut.textTableId, Length, cut.cineScope);
        if (cut.startScreenEffect == SCREENEFFECTTYPE.FADEIN && CameraDirection.Round is not null) SceneMainGame.StartScreenFadeIn();
        Move();
    }

    protected override void OnLateFrame()
    {
        if (!IsPlaying) return;
        time += Clock.Delta;
        Move();
        if (time < Length) return;
        IsPlaying = false;
        if (!cut.hideAfterFinish || CameraDirection.Round is not { } round) return;
        if (cut.endScreenEffect == SCREENEFFECTTYPE.FADEOUT) round.StartScreenFadeOut();
        else if (cut.endScreenEffect == SCREENEFFECTTYPE.DISSOLVE) SceneMainGame.StartScreenDissolve();
    }

    void Move()
    {
        if (way is null || Transform.Parent is not { } stage) return;
        PresetView view = way.At(time);
        Vector3 point = stage.Point(view.Place);
        point.Y = MathF.Max(point.Y, CTerrain.Instance.GetTerrainHeight(point) + MinGroundClearance);
        Vector3 look = stage.Point(view.Look);
        if (view.Ball > 0f && CPlayerManager.CurPlayerInstance() is { } golfer) look = Vector3.Lerp(look, golfer.GetBallPos(), view.Ball);
        Transform.Position = point;
        Transform.LookAt(look);
        eye?.FieldOfView = view.FieldOfView;
    }

    protected override void OnDisabled()
    {
        IsPlaying = false;
        if (caption is { Destroyed: false } shown) shown.OnClose(isForceClose: true, isAnimationSkip: true);
        caption = null;
    }
}
