using System.Collections;

namespace Plumefrolic;

/// <summary>The loading picture between two scenes, with the destination and a tip.</summary>
public sealed class UIBackground : SingletonMono<UIBackground>
{
    const string TemplateName = "UI_Loading";
    const float DissolveDuration = 0.3f;

    /// <summary>
    /// The longest step of the animation in seconds. The frame in which a hole appears takes long, and would make the picture jump.
    /// </summary>
    const float MaxFrameTime = 0.03f;

    SceneObject? currentPicture, dissolvingPicture;
    bool isForCourse;

    public bool IsShown => currentPicture is not null;

    /// <summary>Whether the last picture is still fading out.</summary>
    public bool IsDissolving => dissolvingPicture != null;

    /// <param name="sceneName">The hole that is being loaded; empty for the clubhouse.</param>
    /// <param name="isLaterHole">Whether it isn't the first hole of a round, because only that one has a tip.</param>
    public void StartLoadingScreen(string sceneName, bool isLaterHole = false)
    {
        bool wasForCourse = isForCourse;
        isForCourse = sceneName.Length > 0;
        if (currentPicture is not null && isForCourse == wasForCourse || UIManager.Instance is not { } manager) return;
        EndScreenEffect(); // after the login, a round may be continued instead
        currentPicture = ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + TemplateName)?.Create(manager.OverlayCanvasTransform_15);
        if (currentPicture is null) return;
        currentPicture.Transform.SiblingIndex = 0;
        if (currentPicture.GetInChildren<UILoadingTip>(includeHidden: true) is not { } tipPanel) return;
        LOADING_STATE state = isForCourse ? LOADING_STATE.ENTER_INGAME : LOADING_STATE.EXIT_INGAME;
        CLoadingUIData loadingData = CLoadingUIData.Instance;
        LoadingUIData destination = loadingData.GetLoadingUIData(isForCourse ? sceneName[..3] : "LOBBY");
        if (isLaterHole)
        {
            currentPicture.GetInChildren<LoadingPicture>()?.Show(destination);
            tipPanel.SetActiveUI(LOADING_STATE.HOLE_MOVE);
            tipPanel.ResetTipContents();
            tipPanel.infoicon.Object.Active = false;
            return;
        }
        TipData tipData = loadingData.GetTipDataAsRandomByLevel(state);
        LoadingTipPrefab tipPrefab = loadingData.GetPrefabData(tipData.prefab_id);
        currentPicture.GetInChildren<LoadingPicture>()?.Show(destination, tipPrefab.bg_img);
        tipPanel.SetActiveUI(state);
        tipPanel.SetLoadingUI(destination);
        tipPanel.SetTipContents(tipPrefab);
        tipPanel.SetTipUI(tipData, showsIcon: !tipPrefab.prefabname.Contains("DIALOGUE"));
    }

    public void EndScreenEffect()
    {
        currentPicture?.Destroy();
        currentPicture = null;
    }

    /// <summary>Fades out the picture, to show what has been loaded behind it.</summary>
    public void EndScreenEffectDissolve()
    {
        if (currentPicture is not null) StartRoutine(Dissolve(dissolvingPicture = currentPicture));
        currentPicture = null;
    }

    static IEnumerator Dissolve(SceneObject picture)
    {
        UIGroup group = picture.GetOrAdd<UIGroup>();
        group.CatchesTouches = false;
        for (float secondsLeft = DissolveDuration; secondsLeft > 0f
            && picture != null; secondsLeft -= Math.Min(Clock.RealDelta, MaxFrameTime))
        {
            group.Alpha = secondsLeft / DissolveDuration;
            yield return null;
        }
        if (picture != null) picture.Destroy();
    }
}
