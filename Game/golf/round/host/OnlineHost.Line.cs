namespace Plumefrolic;

/// <content>
/// Keep-alive messages. After any change of the network, the device contacts the server before the server drops the player.
/// </content>
public sealed partial class OnlineHost
{
    const float BetweenChecks = 1f;
    const float UntilSignOfLife = 2f;

    /// <summary>Seconds without a message after which the server must have lost the round, because turns are much shorter.</summary>
    const float LongestSilence = 90f;

    float sinceCheck;
    double signDue;
    bool reachable = true;

    static SceneMainGame? Round => CSceneMgr.Instance.CurrentScene as SceneMainGame;

    /// <summary>A result that is shown already stays.</summary>
    public override void LineBroken(SESSION_TYPE type)
    {
        if (!SceneMainGame.IsSharedRoundOver) Round?.LoseOnlineRound();
    }

    public override void Update()
    {
        if (SceneMainGame.IsSharedRoundOver || (sinceCheck += Clock.RealDelta) <= BetweenChecks) return;
        sinceCheck = 0f;
        if (Clock.RealTime - Math.Max(Network.LastHeardTime, CSceneMgr.Instance.StartLoadingTime) > LongestSilence)
        {
            Round?.LoseOnlineRound();
            return;
        }
        bool now = Network.IsPossibleNetwork();
        if (now != reachable) signDue = Clock.RealTime + UntilSignOfLife;
        reachable = now;
        if (signDue == 0 || Clock.RealTime < signDue) return;
        signDue = 0;
        Network.Send(new sGAME_REQ_KEEPALIVE());
    }
}
