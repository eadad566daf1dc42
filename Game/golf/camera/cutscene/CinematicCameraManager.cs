using System.Collections;
using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Plays the story's cinematic scenes over the round: one cut after another, each with its own camera, and with the golfer wherever a cut
/// needs it. Afterwards the round is as it was.
/// </summary>
public sealed class CinematicCameraManager : SingletonMono<CinematicCameraManager>
{
    /// <summary>Cameras of a scene draw over those of the round.</summary>
    const int ExtraDepth = 10;

    const string CustomRootName = "Custom_Cam";

    readonly Dictionary<string, SceneObject> cutCameraAnimations = [];
    SceneObject? cameraRoot;
    Routine? sceneRoutine;
    bool isSkip;

    /// <summary>The cut that was explicitly requested as the next one.</summary>
    int? reloadCutNumber;

    /// <summary>Raised when the cuts are loaded.</summary>
    public event Action? Loaded;

    /// <summary>The scene is over, or was skipped.</summary>
    public event Action? Ended;

    /// <summary>Whether a scene is playing, or its last cut is still shown.</summary>
    public bool IsPlaying { get; private set; }

    public int CurrentPlayCut { get; private set; }

    /// <summary>The number of loaded cuts.</summary>
    public int TotalCutCount { get; private set; }

    static CPlayer? Golfer => CPlayerManager.CurPlayerInstance();

    public static CinematicCameraManager GetOrCreate() =>
        Instance ?? new SceneObject(nameof(CinematicCameraManager)).Add<CinematicCameraManager>();

    /// <summary>The camera in front, if a scene is showing one.</summary>
    public Camera? TopCamera
    {
        get
        {
            foreach (SceneObject cut in cutCameraAnimations.Values)
                if (cut.GetInChildren<Camera>() is { Running: true } camera) return camera;
            return null;
        }
    }

    /// <summary>Loads a cut and all that follow it automatically.</summary>
    public void LoadResources(int chapter, int scene, int cut)
    {
        HideAll(); // the last cut may still be shown
        DestroyCuts();
        (isSkip, TotalCutCount) = (false, 0); // earlier skips don't count
        cameraRoot = new SceneObject($"Chapter{chapter:00}_Scene{scene:00}");
        StartRoutine(Load(chapter, scene, cut));
    }

    IEnumerator Load(int chapter, int scene, int cut)
    {
        yield return null;
        while (CinematicManager.Instance.GetCut(chapter, scene, cut++) is { } row)
        {
            TotalCutCount++;
            if (row.Camera != "") CreateCut(chapter, row.Camera);
            foreach (string child in row.Children) CreateCut(chapter, child);
            if (!row.autoPlayNext) break;
            yield return null;
        }
        Loaded?.Invoke();
    }

    void CreateCut(int chapter, string name)
    {
        if (cutCameraAnimations.ContainsKey(name)) return;
        string path = PathData.CUTSCENE_ROOT_PATH + string.Format(PathData.CUTSCENE_PATH, $"Chapter{chapter:00}", name);
        if (ResourceLoader.LoadPrefab(path) is not { } template)
        {
            Log.Error($"A cinematic scene has no camera: {path}");
            return;
        }
        SceneObject newObject = template.Create(cameraRoot!.Transform);
        newObject.Active = false;
        foreach (Camera camera in newObject.GetAllInChildren<Camera>(includeHidden: true))
        {
            camera.Depth += ExtraDepth;
            camera.CullingMask &= ~Layers.Mask("Drama");
        }
        cutCameraAnimations[name] = newObject;
    }

    /// <summary>Plays from a cut up to the last one that follows automatically.</summary>
    public void StartCut(int chapter, int scene, int cut)
    {
        sceneRoutine?.Stop();
        IsPlaying = true;
        ShowHud(false);
        Golfer?.Cinema.CinemaState(true);
        sceneRoutine = StartRoutine(Play(chapter, scene, cut));
    }

    /// <summary>Ends the scene after the current cut.</summary>
    public void OnSkip() => isSkip = true;

    /// <summary>Continues the scene with this cut after the current one.</summary>
    public void JumpToCut(int cut) => reloadCutNumber = Math.Max(cut, 1);

    IEnumerator Play(int chapter, int scene, int cut)
    {
        CinematicCamera? previousCamera = null;
        for (CurrentPlayCut = cut; CinematicManager.Instance.GetCut(chapter, scene, CurrentPlayCut) is { } row;
            CurrentPlayCut = reloadCutNumber ?? CurrentPlayCut + 1)
        {
            reloadCutNumber = null;
            if (RoundCamera.TopCamera is { } lastCamera) CutSceneCamera.StartFrom(lastCamera.Transform.Position);
            if (previousCamera is null) HideAll();
            CinematicCamera? camera = Show(row);
            if (previousCamera is not null && camera is not null) StartRoutine(SplitScreen(previousCamera.Object, camera.Object));
            yield return PlayCut(row, camera);
            previousCamera = camera is { IsPlaying: true } ? camera : null;
            if (camera is { IsPlaying: false } && !row.hideAfterFinish && !isSkip)
            {
                Ended?.Invoke(); // the cut stays visible behind the dialogue that follows
                yield break;
            }
            if (isSkip || (!row.autoPlayNext && reloadCutNumber is null)) break;
        }
        while (previousCamera is { IsPlaying: true }) yield return null;
        End();
    }

    /// <summary>Plays a cut until it ends, or until the next one should appear beside it.</summary>
    static IEnumerator PlayCut(CinematicCutData row, CinematicCamera? camera)
    {
        if (camera is null && row.delay_time > 0f) yield return Wait.Seconds(row.delay_time);
        PlayGolfer(row);
        if (camera is null) yield return row.type == eCinemaCutType.NULL ? null : Wait.Seconds(MathF.Max(row.time, 1f));
        while (camera?.IsPlaying == true && !camera.ShouldSplitScreen) yield return null;
    }

    /// <returns>The cut's camera, already moving. Null if the round's own camera shows it.</returns>
    CinematicCamera? Show(CinematicCutData row)
    {
        foreach (string child in row.Children)
            if (cutCameraAnimations.TryGetValue(child, out SceneObject? childObject)) childObject.Active = true;
        if (row.useCeremonyCam != CAMERA_CEREMONY.CEREMONY_COUNT) RoundCamera.StartCeremony(row.useCeremonyCam);
        if (!cutCameraAnimations.TryGetValue(row.Camera, out SceneObject? cutObject)) return null;
        cutObject.Active = true;
        if (row.type == eCinemaCutType.PLAYER_CAMERA && Golfer is { } golfer)
        {
            (cutObject.Transform.Position, cutObject.Transform.Rotation) = (golfer.Transform.Position, golfer.Transform.Rotation);
            // so that the faces of tall golfers are in the picture, too
            cutObject.Transform.LocalScale = new Vector3(CZoom.Instance.GetStature(golfer.mCharType));
        }
        else cutObject.Get<CutSceneRoot>()?.AdjustDir();
        if (cutObject.GetInChildren<Camera>() is not { } view) return null;
        view.Viewport = new Area(0f, 0f, 1f, 1f);
        RoundCamera.ShowMainCam(false);
        CinematicCamera camera = (view.Object.Get<PresetCamera>() is null ? cutObject : view.Object).GetOrAdd<CinematicCamera>();
        camera.StartAnimation(row);
        return camera;
    }

    static void PlayGolfer(CinematicCutData row)
    {
        if (Golfer is not { } golfer) return;
        if (row.effectPrefab == "RESET") golfer.Cinema.CinemaReset();
        golfer.MakeOpaque();
        golfer.Cinema.CinemaClub(row.type != eCinemaCutType.PLAYER_CAMERA || row.showClub, golfer.m_eClubType);
        if (row.type is eCinemaCutType.CAMERA or eCinemaCutType.PLAYER_CAMERA) golfer.Cinema.CinemaPlay(row.animation);
        if (row.shotDataID > 0) PlayShotAnimation(row.shotDataID);
    }

    public static void PlayShotAnimation(int id)
    {
        if (Golfer is not { } golfer || CinematicManager.Instance.GetShot(id) is not { } shot) return;
        CInGameDramaStarter.Instance?.ShowGolfer(); // dialogue with other characters may have hidden the golfer
        if (shot.position != Vector3.Zero && shot.target != Vector3.Zero)
            golfer.Cinema.CinemaMove(shot.position, shot.target, GameMove: false);
        golfer.Cinema.CinemaShot(shot.ToShot());
    }

    /// <summary>The second view pushes the first one aside until each fills half of the screen.</summary>
    static IEnumerator SplitScreen(SceneObject first, SceneObject second)
    {
        (Camera left, Camera right) = (second.GetInChildren<Camera>()!, first.GetInChildren<Camera>()!);
        for (float width = 1f; ; width = MathF.Max(0.5f, width - Clock.Delta))
        {
            right.Viewport = new Area(1f - width, 0f, width, 1f);
            left.Viewport = new Area(0f, 0f, MathF.Max(1f - width, 0.01f), 1f);
            if (width <= 0.5f) yield break;
            yield return null;
        }
    }

    void HideAll()
    {
        foreach (SceneObject cut in cutCameraAnimations.Values) cut.Active = false;
        RoundCamera.ShowMainCam(true);
    }

    void End()
    {
        ReturnToRound();
        if (Golfer is { } golfer)
        {
            golfer.Cinema.CinemaReset();
            golfer.Cinema.CinemaState(false);
            golfer.MakeOpaque();
        }
        Ended?.Invoke();
    }

    /// <summary>Stops everything, because the story itself has ended.</summary>
    public void EndAnimationDirty()
    {
        StopAllRoutines();
        ReturnToRound();
        if (Golfer is { PlayerState: <= PLAYERSTATE.PS_HOLEIN } golfer) golfer.Cinema.CinemaStateOff();
    }

    static void ShowHud(bool isVisible)
    {
        if (UIWindowManager.Instance?.InGame is not { } hud) return;
        hud.Alpha = isVisible ? 1f : 0f;
        if (!isVisible) hud.GetGameUI<UIIngameShow>()?.HideAllResultUI(); // the large result texts would lie over everything
    }

    void ReturnToRound()
    {
        IsPlaying = false;
        ShowHud(true);
        HideAll();
        DestroyCuts();
        if (CameraDirection.Round is not null) SceneMainGame.StartScreenFadeIn();
    }

    void DestroyCuts()
    {
        cutCameraAnimations.Clear();
        cameraRoot?.Destroy();
        cameraRoot = null;
    }

    /// <summary>Creates a camera that the story can place freely.</summary>
    /// <param name="rotation">Degrees.</param>
    public void LoadCustomCamResource(Vector3 position, Vector3 rotation)
    {
        SceneObject root = SceneObject.Find(CustomRootName) ?? new SceneObject(CustomRootName);
        string path = PathData.CUTSCENE_ROOT_PATH + string.Format(PathData.BUNDLE_CAM_PATH, "CustomCam");
        SceneObject? camera = root.Transform.ChildCount > 0
            ? root.Transform.Child(0).Object : ResourceLoader.LoadPrefab(path)?.Create(root.Transform);
        if (camera is null) return;
        (camera.Transform.LocalPosition, camera.Transform.LocalEuler) = (position, rotation);
    }

    public void OffCustomCam() => SceneObject.Find(CustomRootName)?.Destroy();
}
