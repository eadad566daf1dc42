namespace Plumefrolic;

/// <content>Signs of life. After every change of the network the server hears from this device, before it gives the player up.</content>
public sealed partial class OnlineHost
{
    const float BetweenChecks = 1f;
    const float UntilSignOfLife = 2f;

    /// <summary>Turns are much shorter: a server that says nothing for so many seconds has lost the round.</summary>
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
