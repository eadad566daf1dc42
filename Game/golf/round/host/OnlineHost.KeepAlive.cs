namespace Plumefrolic;

/// <content>
/// Keep-alive messages. After any change of the network, the device contacts the server before the server drops the player.
/// </content>
public sealed partial class OnlineHost
{
    const float CheckInterval = 1f;
    const float KeepAliveDelay = 2f;

    /// <summary>Seconds without a message after which the server must have lost the round, because turns are much shorter.</summary>
    const float MaxSilence = 90f;

    float sinceCheck;
    double keepAliveTime;
    bool reachable = true;

    static SceneMainGame? Round => CSceneMgr.Instance.CurrentScene as SceneMainGame;

    /// <summary>A result that is shown already stays.</summary>
    public override void OnConnectionLost(SESSION_TYPE type)
    {
        if (!SceneMainGame.IsSharedRoundOver) Round?.LoseOnlineRound();
    }

    public override void Update()
    {
        if (SceneMainGame.IsSharedRoundOver || (sinceCheck += Clock.RealDelta) <= CheckInterval) return;
        sinceCheck = 0f;
        if (Clock.RealTime - Math.Max(Network.LastHeardTime, CSceneMgr.Instance.StartLoadingTime) > MaxSilence)
        {
            Round?.LoseOnlineRound();
            return;
        }
        bool now = Network.IsPossibleNetwork();
        if (now != reachable) keepAliveTime = Clock.RealTime + KeepAliveDelay;
        reachable = now;
        if (keepAliveTime == 0 || Clock.RealTime < keepAliveTime) return;
        keepAliveTime = 0;
        Network.Send(new sGAME_REQ_KEEPALIVE());
    }
}
