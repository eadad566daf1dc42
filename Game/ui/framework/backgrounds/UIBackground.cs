using System.Collections;

namespace Plumefrolic;

/// <summary>The loading picture between two scenes, with the destination and a tip.</summary>
public sealed class UIBackground : SingletonMono<UIBackground>
{
    const string Screen = "UI_Loading";
    const float DissolveSeconds = 0.3f;

    /// <summary>
    /// The longest step of the animation in seconds. The frame in which a hole appears takes long, and would make the picture jump.
    /// </summary>
    const float MaxStep = 0.03f;

    SceneObject? shown, leaving;
    bool toCourse;

    public bool IsShown => shown is not null;

    /// <summary>Whether the last picture is still fading out.</summary>
    public bool IsLeaving => leaving != null;

    /// <param name="sceneName">The hole that is being loaded; empty for the clubhouse.</param>
    /// <param name="isLaterHole">Whether it isn't the first hole of a round, because only that one has a tip.</param>
    public void StartLoadingScreen(string sceneName, bool isLaterHole = false)
    {
        bool before = toCourse;
        toCourse = sceneName.Length > 0;
        if (shown is not null && toCourse == before || UIManager.Instance is not { } manager) return;
        EndScreenEffect(); // after the login, a round may be continued instead
        shown = ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + Screen)?.Make(manager.OverlayCanvasTransform_15);
        if (shown is null) return;
        shown.Transform.SiblingIndex = 0;
        if (shown.GetInChildren<UILoadingTip>(hidden: true) is not { } tip) return;
        LOADING_STATE state = toCourse ? LOADING_STATE.ENTER_INGAME : LOADING_STATE.EXIT_INGAME;
        CLoadingUIData data = CLoadingUIData.Instance;
        LoadingUIData map = data.GetLoadingUIData(toCourse ? sceneName[..3] : "LOBBY");
        if (isLaterHole)
        {
            shown.GetInChildren<LoadingPicture>()?.Show(map);
            tip.SetActiveUI(LOADING_STATE.HOLE_MOVE);
            tip.ResetTipContents();
            tip.infoicon.Object.Active = false;
            return;
        }
        TipData advice = data.GetTipDataAsRandomByLevel(state);
        LoadingTipPrefab panel = data.GetPrefabData(advice.prefab_id);
        shown.GetInChildren<LoadingPicture>()?.Show(map, panel.bg_img);
        tip.SetActiveUI(state);
        tip.SetLoadingUI(map);
        tip.SetTipContents(panel);
        tip.SetTipUI(advice, showsIcon: !panel.prefabname.Contains("DIALOGUE"));
    }

    public void EndScreenEffect()
    {
        shown?.Destroy();
        shown = null;
    }

    /// <summary>Fades out the picture, to show what has been loaded behind it.</summary>
    public void EndScreenEffectDissolve()
    {
        if (shown is not null) StartRoutine(Dissolve(leaving = shown));
        shown = null;
    }

    static IEnumerator Dissolve(SceneObject picture)
    {
        UIGroup group = picture.GetOrAdd<UIGroup>();
        group.CatchesTouches = false;
        for (float left = DissolveSeconds; left > 0f && picture != null; left -= Math.Min(Clock.RealDelta, MaxStep))
        {
            group.Alpha = left / DissolveSeconds;
            yield return null;
        }
        if (picture != null) picture.Destroy();
    }
}
