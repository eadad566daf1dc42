using System.Collections;

namespace Plumefrolic;

/// <summary>
/// Keeps the player from touching anything while an answer is under way. Short waits stay unseen; one that lasts counts down, and at the
/// end the player is asked to connect again. A wait that is known to last says at once what for.
/// </summary>
public sealed class UIWaitBox : SingletonMono<UIWaitBox>
{
    const string BlockReason = nameof(UIWaitBox);
    const float UnseenSeconds = 0.8f;
    const float UncountedSeconds = 3f;
    const int Countdown = 10;

    /// <summary>A login waits for many answers at once.</summary>
    const int LoginCountdown = 20;

    public SceneObject mNote;
    public Q4Text mText;
    public SceneObject mBackground;
    public SceneObject mLoadingAni;

    /// <summary>Seconds that the wait takes if all goes well, and what for.</summary>
    float expected;
    string reason = "";

    /// <summary>Seconds since the last answer of several.</summary>
    float waited;

    Awaited awaited;

    /// <summary>Short waits never are.</summary>
    public static bool IsSeen => Instance is { Object.Active: true, mBackground.Active: true };

    public UIWaitBox() => m_DontDestroy = false; // it stays with the window manager

    protected override void OnCreated()
    {
        base.OnCreated();
        GiveWay();
    }

    public void Await(Awaited what)
    {
        awaited |= what;
        Object.Active = true;
        UIManager.Instance?.AddInputBlock(BlockReason);
    }

    public void End(Awaited what)
    {
        awaited &= ~what;
        if (awaited != Awaited.None) return;
        expected = 0f;
        GiveWay();
    }

    /// <summary>One answer of several has come, so the next may take its own time.</summary>
    public void HearAnswer()
    {
        waited = 0f;
        if (expected == 0f) mNote.Active = false;
    }

    /// <summary>Lets the player touch something for now, whatever is still under way.</summary>
    public void GiveWay()
    {
        Object.Active = false;
        UIManager.Instance?.RemoveInputBlock(BlockReason);
    }

    /// <summary>Whatever hasn't come meanwhile is waited for again, as long as before.</summary>
    public void Return()
    {
        if (awaited != Awaited.None) Await(awaited);
    }

    public void Explain([TextKey] string reason, float seconds)
    {
        Expect(reason, seconds);
        SetParts(waiting: true, noted: true);
    }

    /// <summary>The wait may last. Only then it says what for.</summary>
    public void Expect([TextKey] string reason, float seconds) =>
        (expected, mText.text) = (seconds, this.reason = CTextData.GetText(reason));

    /// <summary>Counts whenever it can be seen: one that was hidden with the whole screen begins anew, so no wait is endless.</summary>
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
        yield return Wait.Seconds(UnseenSeconds);
        SetParts(waiting: true, noted: expected > 0f);
        if (expected > 0f) mText.text = reason; // a question may have come in the middle of the countdown
        int countdown = CSceneMgr.Instance.CurrentScene is SceneLogin or SceneLeaderSelect ? LoginCountdown : Countdown;
        int shown = -1;
        for (waited = 0f; waited < Longest(); waited += Clock.Delta) // it may turn out only now what for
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

        float Longest() => UncountedSeconds + expected + countdown + 1f;
    }

    void GiveUp()
    {
        End(awaited);
        CNetwork network = Network;
        string message = Login.isVexaAuth
            ? CTextData.GetTextFormat("NETWORK_ERR_MSG", network.mSeqProcess.GetCurrentTrigger()?.TriggerID[0].Value ?? 0)
            : CTextData.GetText("UI_MAINTENANCE"); // nobody knows the player yet, who may go on as a guest
        network.mSeqProcess.ClearTrigger();
        UIWindowManager? windows = Windows;
        if (network.IsPossibleNetwork()) windows?.ShowMessagePopup(message, onConfirmCallback: () => network.PushBackSocketClosePacket());
        else windows?.ShowNetworkCheckPopup();
    }
}
