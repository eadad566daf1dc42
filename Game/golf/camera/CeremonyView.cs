using System.Numerics;

namespace Plumefrolic;

/// <summary>A view of the golfer's joy or disappointment, or of the cup, that replaces every other view.</summary>
sealed class CeremonyView
{
    const string CamerasPath = PathData.PREFAB_REST_PATH + "CeremonyCamera";
    const string KindPrefix = "CEREMONY_";

    /// <summary>The view for ceremonies without their own camera.</summary>
    const string FallbackCamera = "Golfer/PAR01";

    /// <summary>Gestures come in two variants, and a camera may only suit one.</summary>
    const string SecondGesture = "02";

    static readonly Vector3 Chest = new(0f, 0.8f, 0f);

    readonly PresetCamera? camera;
    float time;

    public CeremonyView(CAMERA_CEREMONY kind, SceneObject cameras, CPlayer golfer)
    {
        IsHoleInOne = kind == CAMERA_CEREMONY.CEREMONY_HOLEIN_EFFCAM_HOLEINONE;
        ShowsCup = IsHoleInOne || kind is CAMERA_CEREMONY.CEREMONY_HOLECUP or CAMERA_CEREMONY.CEREMONY_HOLEIN_EFFCAM_BIRDIE;
        string name = (ShowsCup ? "Cup/" : "Golfer/") + kind.ToString()[KindPrefix.Length..];
        string gesture = CPlayerBase.GetAnimationName(golfer.GetCurAnimation());
        string variant = kind == CAMERA_CEREMONY.CEREMONY_HOLECUP ? $"0{RandomSource.Shared.Range(1, 4)}"
            : gesture.EndsWith(SecondGesture, StringComparison.Ordinal) ? SecondGesture
            : "01";
        SceneObject? cameraObject = cameras.FindChild(name + variant) ?? cameras.FindChild(name + "01")
            ?? cameras.FindChild(FallbackCamera);
        camera = cameraObject?.Get<PresetCamera>();
    }

    public bool ShowsCup { get; }

    /// <summary>Shows only the cup and the celebration: no ball trail, and a darker course.</summary>
    public bool IsHoleInOne { get; }

    public bool IsOver => camera is null || time >= camera.End;

    /// <summary>Creates the cameras of all ceremonies, once per hole.</summary>
    public static SceneObject CreateCameras() => Assets.Load<Template>(CamerasPath)?.Create() ?? new SceneObject("CeremonyCamera");

    public void Update(CameraManager cameraManager, CPlayer golfer, float runtime)
    {
        time += runtime;
        if (camera is null) return;
        Vector3 cup = Terrain.GetHolePos();
        CameraAnchor anchor = ShowsCup
            ? new CameraAnchor(cup, BallMaths.UnitXZ(cup - golfer.m_sBallSourcePosition))
            : CameraAnchor.ForGolfer(golfer, golfer.Transform.Position, BallMaths.UnitXZ(golfer.Transform.Forward));
        PresetView view = camera.GetView(time);
        float stature = ShowsCup ? 1f : CZoom.Instance.GetStature(golfer.mCharType); // even the tallest hair must be in the picture
        Vector3 point = anchor.GetUnobstructedPosition(view.Place * stature, anchor.Center + (ShowsCup ? Vector3.UnitY * 0.1f : Chest));
        cameraManager.MovePos(point);
        cameraManager.LookAtPos(Vector3.Lerp(anchor.ToWorldPoint(view.Look * stature), golfer.GetBallPos(), view.Ball));
        cameraManager.SetFOV(view.FieldOfView);
    }
}
