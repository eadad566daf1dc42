using System.Collections;
using static Q4.AnimationStatePlayer;

namespace Plumefrolic;

/// <summary>What short lessons have in place of the pause button: the way out, the tip, and what there is to do.</summary>
public sealed class UITutorialMenu : UIGameBase
{
    const float FadeIn = 0.5f;

    public Q4Text missionText;
    public UIGroup missionCanvasGroup;
    public SceneObject buttonExit;
    public SceneObject tipPopup;

    public override bool IsActive
    {
        get => base.IsActive;
        set => base.IsActive = value && Room.IsGameTipMode;
    }

    /// <summary>The lesson step says them.</summary>
    public string MissionText { set => missionText.text = value; }

    /// <summary>The tip that the button opens.</summary>
    public uint TipId { get; set; }

    public override void OnInitFinish(byte holeIndex) => SceneEnter();

    /// <summary>All comes one after the other, when the golfer has come to the ball.</summary>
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
        for (float time = 0f; time < FadeIn; time += Clock.Delta)
        {
            missionCanvasGroup.Alpha = time / FadeIn;
            yield return null;
        }
        missionCanvasGroup.Alpha = 1f;
    }

    public void OnClickExit() =>
        UIWindowManager.Instance?.ShowPopupPauseWindow(UIPauseWindow.PAUSEWINDOWTYPE.INGAME_PAUSE, Room.SingleGameMode);

    public void OnClickTip() => UIWindowManager.Instance?.ShowGameTipPopup(TipId);
}
