using System.Collections;
using static Q4.AnimationStatePlayer;

namespace Plumefrolic;

/// <summary>The menu of short lessons, which replaces the pause button: an exit, a tip, and the task.</summary>
public sealed class UITutorialMenu : UIGameBase
{
    const float FadeInSeconds = 0.5f;

    public Q4Text missionText;
    public UIGroup missionCanvasGroup;
    public SceneObject buttonExit;
    public SceneObject tipPopup;

    public override bool IsActive
    {
        get => base.IsActive;
        set => base.IsActive = value && Room.IsGameTipMode;
    }

    /// <summary>Set by the current step of the lesson.</summary>
    public string MissionText { set => missionText.text = value; }

    /// <summary>The tip that the button opens.</summary>
    public uint TipId { get; set; }

    public override void OnInitFinish(byte holeIndex) => SceneEnter();

    /// <summary>Hides everything, which then appears step by step when the golfer has reached the ball.</summary>
    public void SceneEnter()
    {
        buttonExit.Active = tipPopup.Active = false;
        missionCanvasGroup.Alpha = 0f;
    }

    public void ShowExitAnimation() => buttonExit.Active = true;

    public void ShowTipPopupAnimation()
    {
        if (tipPopup.Active || TipId == 0) return;
        tipPopup.Active = true;
        tipPopup.Get<AnimationStatePlayer>()?.PlayAnimation(ePlayState.OPEN);
    }

    public void ShowMissionTextAnimation() => StartRoutine(FadeMissionIn());

    IEnumerator FadeMissionIn()
    {
        for (float time = 0f; time < FadeInSeconds; time += Clock.Delta)
        {
            missionCanvasGroup.Alpha = time / FadeInSeconds;
            yield return null;
        }
        missionCanvasGroup.Alpha = 1f;
    }

    public void OnClickExit() =>
        UIWindowManager.Instance?.ShowPopupPauseWindow(UIPauseWindow.PAUSEWINDOWTYPE.INGAME_PAUSE, Room.SingleGameMode);

    public void OnClickTip() => UIWindowManager.Instance?.ShowGameTipPopup(TipId);
}
