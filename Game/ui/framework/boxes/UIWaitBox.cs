using System.Collections;

namespace Plumefrolic;

/// <summary>
/// Blocks the player's input while an answer is pending. Short waits stay invisible; a longer one shows a countdown, after which the player
/// is asked to connect again. If a wait is known to be long, its reason is shown immediately.
/// </summary>
public sealed class UIWaitBox : SingletonMono<UIWaitBox>
{
    const string BlockReason = nameof(UIWaitBox);
    const float VisibleDelay = 0.8f;
    const float CountdownDelay = 3f;
    const int CountdownSeconds = 10;

    /// <summary>Longer, because a login waits for many answers.</summary>
    const int LoginCountdownSeconds = 20;

    public SceneObject mNote;
    public Q4Text mText;
    public SceneObject mBackground;
    public SceneObject mLoadingAni;

    /// <summary>The expected duration of the wait in seconds, and its reason.</summary>
    float expectedSeconds;
    string reasonText = "";

    /// <summary>Seconds since the last one of several answers.</summary>
    float waitedSeconds;

    WaitReason pendingReasons;

    /// <summary>Whether the wait is visible, which short ones never are.</summary>
    public static bool IsVisible => Instance is { Object.Active: true, mBackground.Active: true };

    public UIWaitBox() => m_DontDestroy = false; // it stays with the window manager

    protected override void OnCreated()
    {
        base.OnCreated();
        Suspend();
    }

    public void StartWaiting(WaitReason waitReason)
    {
        pendingReasons |= waitReason;
        Object.Active = true;
        UIManager.Instance?.AddInputBlock(BlockReason);
    }

    public void EndWaiting(WaitReason waitReason)
    {
        pendingReasons &= ~waitReason;
        if (pendingReasons != WaitReason.None) return;
        expectedSeconds = 0f;
        Suspend();
    }

    /// <summary>Called when one of several answers has arrived. The time starts again for the next one.</summary>
    public void RestartTimer()
    {
        waitedSeconds = 0f;
        if (expectedSeconds == 0f) mNote.Active = false;
    }

    /// <summary>Allows input for now, even if something is still pending.</summary>
    public void Suspend()
    {
        Object.Active = false;
        UIManager.Instance?.RemoveInputBlock(BlockReason);
    }

    /// <summary>Continues to wait for everything that hasn't arrived, with the full time.</summary>
    public void Resume()
    {
        if (pendingReasons != WaitReason.None) StartWaiting(pendingReasons);
    }

    public void ShowReason([TextKey] string reasonKey, float seconds)
    {
        SetReason(reasonKey, seconds);
        ShowParts(hasBackground: true, hasNote: true);
    }

    /// <summary>Sets the duration and the reason of a wait that may be long. The reason is only shown if it is.</summary>
    public void SetReason([TextKey] string reasonKey, float seconds) =>
        (expectedSeconds, mText.text) = (seconds, this.reasonText = CTextData.GetText(reasonKey));

    /// <summary>
    /// Starts to count whenever the box becomes active. If it was hidden together with the whole screen, the time starts again, so that no
    /// wait is endless.
    /// </summary>
    protected override void OnEnabled() => StartRoutine(ShowBackground());

    void ShowParts(bool hasBackground, bool hasNote)
    {
        mBackground.Active = hasBackground;
        mLoadingAni.Active = hasBackground;
        mNote.Active = hasNote;
    }

    IEnumerator ShowBackground()
    {
        ShowParts(hasBackground: false, hasNote: false);
        yield return Wait.Seconds(VisibleDelay);
        ShowParts(hasBackground: true, hasNote: expectedSeconds > 0f);
        if (expectedSeconds > 0f) mText.text = reasonText; // a question may have interrupted the countdown
        int countdownSeconds = CSceneMgr.Instance.CurrentScene is SceneLogin or SceneLeaderSelect ? LoginCountdownSeconds
            : CountdownSeconds;
        int shownSeconds = -1;
        for (waitedSeconds = 0f; waitedSeconds < GetMaxSeconds(); waitedSeconds += Clock.Delta) // the reason may only be known by now
        {
            int secondsLeft = (int)(GetMaxSeconds() - waitedSeconds);
            if (secondsLeft > countdownSeconds) shownSeconds = -1;
            else if (secondsLeft != shownSeconds)
            {
                mText.text = $"{shownSeconds = secondsLeft}";
                mNote.Active = true;
            }
            yield return null;
        }
        ReportTimeout();

        float GetMaxSeconds() => CountdownDelay + expectedSeconds + countdownSeconds + 1f;
    }

    void ReportTimeout()
    {
        EndWaiting(pendingReasons);
        CNetwork network = Network;
        string message = Login.isVexaAuth
            ? CTextData.GetTextFormat("NETWORK_ERR_MSG", network.mSeqProcess.GetCurrentTrigger()?.TriggerID[0].Value ?? 0)
            : CTextData.GetText("UI_MAINTENANCE"); // without a login, the player can continue as a guest
        network.mSeqProcess.ClearTrigger();
        UIWindowManager? windowManager = Windows;
        if (network.IsPossibleNetwork())
            windowManager?.ShowMessagePopup(message, onConfirmCallback: () => network.PushBackSocketClosePacket());
        else windowManager?.ShowNetworkCheckPopup();
    }
}
