using System.Collections;

namespace Plumefrolic;

/// <summary>What a lesson asks for, and the way back to its pages.</summary>
public sealed class UITutorialMenu : UIGameBase
{
    const float FadeSpeed = 2f;

    public Q4Text missionText;
    public SceneObject tipPopup;
    public UIGroup missionCanvasGroup;
    [Optional] public SceneObject? buttonExit;

    public string MissionText { set => missionText.Content = value; }

    /// <summary>The lesson whose pages the button opens.</summary>
    public uint TipId { private get; set; }

    public override bool IsActive
    {
        get => base.IsActive;
        set => base.IsActive = value && Room.IsGameTipMode;
    }

    public override void OnInitFinish(byte holeIndex) => SceneEnter();

    public void SceneEnter()
    {
        buttonExit?.Active = false;
        tipPopup.Active = false;
        missionCanvasGroup.Alpha = 0f;
    }

    public void ShowExitAnimation() => buttonExit?.Active = true;

    public void ShowTipPopupAnimation()
    {
        if (tipPopup.Active) return;
        tipPopup.Active = true;
        tipPopup.Get<AnimationStatePlayer>()?.PlayAnimation(AnimationStatePlayer.ePlayState.OPEN);
    }

    public void ShowMissionTextAnimation() => StartRoutine(ShowMission());

    IEnumerator ShowMission()
    {
        for (float shown = 0f; shown < 1f; shown += Clock.Delta * FadeSpeed)
        {
            missionCanvasGroup.Alpha = shown;
            yield return null;
        }
        missionCanvasGroup.Alpha = 1f;
    }

    public void OnClickExit() =>
        UIWindowManager.Instance?.ShowPopupPauseWindow(UIPauseWindow.PAUSEWINDOWTYPE.INGAME_PAUSE, Room.SingleGameMode);

    public void OnClickTip() => UIWindowManager.Instance?.ShowGameTipPopup(TipId);
}
