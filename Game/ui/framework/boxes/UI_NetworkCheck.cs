using System.Collections;

namespace Plumefrolic;

/// <summary>Says that there is no network, and checks again when the player clicks. A round with others is paused until then.</summary>
public sealed class UI_NetworkCheck : UISystemPopupBase
{
    /// <summary>Seconds for which a click looks for the network, because it may just be coming back.</summary>
    const float MaxCheckDuration = 5f;

    public Q4Text m_titleText;
    public Q4Text m_descText;

    Routine? check;

    public override void OnEnter(Metadata? metadata)
    {
        m_titleText.TextKey = "GENERAL_GUIDE";
        m_descText.TextKey = "NERR_NETWORK";
        if (CSceneMgr.Instance.CurrentScene is SceneMainGame round && Room.Host.NeedsConnection) round.StopUpdate();
        base.OnEnter(metadata);
    }

    void OnClickCheck()
    {
        check?.Stop(); // a late answer may have enabled the button again
        if (Network.IsPossibleNetwork()) ContinueOnline();
        else check = StartRoutine(KeepChecking());
    }

    /// <summary>The back key does the same as the button, because nothing can continue without the network.</summary>
    public override bool TouchBackButtonClose()
    {
        OnClickCheck();
        return false;
    }

    /// <summary>Ends the wait, because the player may have been led to the login.</summary>
    public override void OnClose(bool isForceClose, bool isAnimationSkip)
    {
        UIWindowManager.Instance?.RemoveWaitPopup(WaitReason.Network);
        base.OnClose(isForceClose, isAnimationSkip);
    }

    IEnumerator KeepChecking()
    {
        UIWindowManager.Instance?.ShowWaitPopup(WaitReason.Network);
        UIWaitBox.Instance?.ShowReason("NETWORK_LOOK", MaxCheckDuration);
        double end = Clock.RealTime + MaxCheckDuration;
        while (!Network.IsPossibleNetwork() && Clock.RealTime < end) yield return Wait.Seconds(0.5f);
        UIWindowManager.Instance?.RemoveWaitPopup(WaitReason.Network);
        UIWaitBox.Instance?.Suspend(); // so that the player can check again
        if (Network.IsPossibleNetwork()) ContinueOnline();
    }

    void ContinueOnline()
    {
        Network.mSeqProcess.ClearTrigger();
        CSceneMgr.Instance.CurrentScene?.NetworkNotReachable();
        OnClose();
    }
}
