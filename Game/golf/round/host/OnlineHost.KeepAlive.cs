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

    float timeSinceCheck;
    double keepAliveTime;
    bool wasReachable = true;

    static SceneMainGame? Round => CSceneMgr.Instance.CurrentScene as SceneMainGame;

    /// <summary>A result that is shown already stays.</summary>
    public override void OnConnectionLost(SESSION_TYPE type)
    {
        if (!SceneMainGame.IsSharedRoundOver) Round?.LoseOnlineRound();
    }

    public override void Update()
    {
        if (SceneMainGame.IsSharedRoundOver || (timeSinceCheck += Clock.RealDelta) <= CheckInterval) return;
        timeSinceCheck = 0f;
        if (Clock.RealTime - Math.Max(Network.LastReceivedTime, CSceneMgr.Instance.StartLoadingTime) > MaxSilence)
        {
            Round?.LoseOnlineRound();
            return;
        }
        bool isReachable = Network.IsPossibleNetwork();
        if (isReachable != wasReachable) keepAliveTime = Clock.RealTime + KeepAliveDelay;
        wasReachable = isReachable;
        if (keepAliveTime == 0 || Clock.RealTime < keepAliveTime) return;
        keepAliveTime = 0;
        Network.Send(new sGAME_REQ_KEEPALIVE());
    }
}
