using System.Collections;

namespace Plumefrolic;

/// <summary>
/// Blocks the player's input while an answer is pending. Short waits stay invisible; a longer one shows a countdown, after which the player
/// is asked to connect again. If a wait is known to be long, its reason is shown immediately.
/// </summary>
public sealed class UIWaitBox : SingletonMono<UIWaitBox>
{
    const string BlockReason = nameof(UIWaitBox);
    const float BoxDelay = 0.8f;
    const float CountdownDelay = 3f;
    const int Countdown = 10;

    /// <summary>Longer, because a login waits for many answers.</summary>
    const int LoginCountdown = 20;

    public SceneObject mNote;
    public Q4Text mText;
    public SceneObject mBackground;
    public SceneObject mLoadingAni;

    /// <summary>The expected duration of the wait in seconds, and its reason.</summary>
    float expected;
    string reason = "";

    /// <summary>Seconds since the last one of several answers.</summary>
    float waited;

    WaitReason waitReason;

    /// <summary>Whether the wait is visible, which short ones never are.</summary>
    public static bool IsSeen => Instance is { Object.Active: true, mBackground.Active: true };

    public UIWaitBox() => m_DontDestroy = false; // it stays with the window manager

    protected override void OnCreated()
    {
        base.OnCreated();
        Suspend();
    }

    public void StartWaiting(WaitReason what)
    {
        waitReason |= what;
        Object.Active = true;
        UIManager.Instance?.AddInputBlock(BlockReason);
    }

    public void End(WaitReason what)
    {
        waitReason &= ~what;
        if (waitReason != WaitReason.None) return;
        expected = 0f;
        Suspend();
    }

    /// <summary>Called when one of several answers has arrived. The time starts again for the next one.</summary>
    public void RestartTimer()
    {
        waited = 0f;
        if (expected == 0f) mNote.Active = false;
    }

    /// <summary>Allows input for now, even if something is still pending.</summary>
    public void Suspend()
    {
        Object.Active = false;
        UIManager.Instance?.RemoveInputBlock(BlockReason);
    }

    /// <summary>Continues to wait for everything that hasn't arrived, with the full time.</summary>
    public void Return()
    {
        if (waitReason != WaitReason.None) StartWaiting(waitReason);
    }

    public void ShowReason([TextKey] string reason, float seconds)
    {
        SetReason(reason, seconds);
        SetParts(waiting: true, noted: true);
    }

    /// <summary>Sets the duration and the reason of a wait that may be long. The reason is only shown if it is.</summary>
    public void SetReason([TextKey] string reason, float seconds) =>
        (expected, mText.text) = (seconds, this.reason = CTextData.GetText(reason));

    /// <summary>
    /// Starts to count whenever the box becomes active. If it was hidden together with the whole screen, the time starts again, so that no
    /// wait is endless.
    /// </summary>
    protected override void OnEnabled() => StartRoutine(ShowBackground());

    void SetParts(bool waiting, bool noted)
    {
        mBackground.Active = waiting;
        mLoadingAni.Active = waiting;
        mNote.Active = noted;
    }

    IEnumerator ShowBackground()
    {
        SetParts(waiting: false, noted: false);
        yield return Wait.Seconds(BoxDelay);
        SetParts(waiting: true, noted: expected > 0f);
        if (expected > 0f) mText.text = reason; // a question may have interrupted the countdown
        int countdown = CSceneMgr.Instance.CurrentScene is SceneLogin or SceneLeaderSelect ? LoginCountdown : Countdown;
        int shown = -1;
        for (waited = 0f; waited < Longest(); waited += Clock.Delta) // the reason may only be known by now
        {
            int left = (int)(Longest() - waited);
            if (left > countdown) shown = -1;
            else if (left != shown)
            {
                mText.text = $"{shown = left}";
                mNote.Active = true;
            }
            yield return null;
        }
        GiveUp();

        float Longest() => CountdownDelay + expected + countdown + 1f;
    }

    void GiveUp()
    {
        End(waitReason);
        CNetwork network = Network;
        string message = Login.isVexaAuth
            ? CTextData.GetTextFormat("NETWORK_ERR_MSG", network.mSeqProcess.GetCurrentTrigger()?.TriggerID[0].Value ?? 0)
            : CTextData.GetText("UI_MAINTENANCE"); // without a login, the player can continue as a guest
        network.mSeqProcess.ClearTrigger();
        UIWindowManager? windows = Windows;
        if (network.IsPossibleNetwork()) windows?.ShowMessagePopup(message, onConfirmCallback: () => network.PushBackSocketClosePacket());
        else windows?.ShowNetworkCheckPopup();
    }
}
