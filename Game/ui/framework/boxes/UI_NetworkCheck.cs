using System.Collections;

namespace Plumefrolic;

/// <summary>Says that there is no network, and looks again when the player wants it. A round with others stands still until then.</summary>
public sealed class UI_NetworkCheck : UISystemPopupBase
{
    /// <summary>Seconds in which a network that is just coming back is found by one touch.</summary>
    const float LongestLook = 5f;

    public Q4Text m_titleText;
    public Q4Text m_descText;

    Routine? look;

    public override void OnEnter(Metadata? metadata)
    {
        m_titleText.TextKey = "GENERAL_GUIDE";
        m_descText.TextKey = "NERR_NETWORK";
        if (CSceneMgr.Instance.CurrentScene is SceneMainGame round && Room.Host.NeedsLine) round.StopUpdate();
        base.OnEnter(metadata);
    }

    void OnClickCheck()
    {
        look?.Stop(); // some late answer may have let the player touch the button again
        if (Network.IsPossibleNetwork()) GoOn();
        else look = StartRoutine(LookLonger());
    }

    /// <summary>What waits for the network wouldn't go on without it: the key does what the button does.</summary>
    public override bool TouchBackButtonClose()
    {
        OnClickCheck();
        return false;
    }

    /// <summary>A player who is led to the login while it looks waits for no network there.</summary>
    public override void OnClose(bool isForceClose, bool isAnimationSkip)
    {
        UIWindowManager.Instance?.RemoveWaitPopup(Awaited.Network);
        base.OnClose(isForceClose, isAnimationSkip);
    }

    IEnumerator LookLonger()
    {
        UIWindowManager.Instance?.ShowWaitPopup(Awaited.Network);
        UIWaitBox.Instance?.Explain("NETWORK_LOOK", LongestLook);
        double end = Clock.RealTime + LongestLook;
        while (!Network.IsPossibleNetwork() && Clock.RealTime < end) yield return Wait.Seconds(0.5f);
        UIWindowManager.Instance?.RemoveWaitPopup(Awaited.Network);
        UIWaitBox.Instance?.GiveWay(); // or nobody could look again
        if (Network.IsPossibleNetwork()) GoOn();
    }

    void GoOn()
    {
        Network.mSeqProcess.ClearTrigger();
        CSceneMgr.Instance.CurrentScene?.NetworkNotReachable();
        OnClose();
    }
}
