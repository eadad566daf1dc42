using System.Collections;

namespace Plumefrolic;

/// <summary>Says that the server doesn't answer, and connects again when the player clicks, or after a while.</summary>
public sealed class UI_Reconnect : UISystemPopupBase
{
    /// <summary>Seconds that the server of a match needs to remove the player.</summary>
    const float MatchDelay = 3f;

    /// <summary>Seconds until the game connects by itself, because the server may be back before the player is.</summary>
    const float RetryDelay = 10f;

    public Q4Text m_titleText;
    public Q4Text m_descText;

    SESSION_TYPE sessionType = SESSION_TYPE.NONE;

    public override void OnEnter(Metadata? metadata)
    {
        sessionType = metadata.Get("SESSION_TYPE", sessionType);
        m_titleText.TextKey = "GENERAL_GUIDE";
        m_descText.TextKey = "NERR_NETWORK_NOANSWER";
        base.OnEnter(metadata);
        StartRoutine(RetryLater());
    }

    IEnumerator RetryLater()
    {
        yield return Wait.Seconds(RetryDelay);
        TouchBackButtonClose();
    }

    public void onClickReconnect()
    {
        if (sessionType != SESSION_TYPE.MULTI) Connect();
        else if (CSceneMgr.Instance.IsSceneMainGame()) StartRoutine(ConnectLater());
        else
        {
            Login.isAutoReConnect = true;
            SceneLogin.Enter();
            OnClose();
        }
    }

    IEnumerator ConnectLater()
    {
        Alpha = 0f;
        yield return Wait.Seconds(MatchDelay);
        Connect();
    }

    /// <summary>The back key does the same as the button, because nothing can continue without the server.</summary>
    public override bool TouchBackButtonClose()
    {
        if (Alpha > 0f) onClickReconnect();
        return false;
    }

    void Connect()
    {
        Network.ConnectServer(sessionType);
        OnClose();
    }
}
