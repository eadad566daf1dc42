namespace Plumefrolic;

/// <summary>Tells whose the other balls on the course are; in a switch match, which of its party's balls each one is.</summary>
public sealed class UIBallNames : UIGameBase
{
    public UI_BallName m_Name;
    public UISwitchMatchBallInfo m_Ball;

    /// <summary>The tags come and go with their balls.</summary>
    public override bool IsActive
    {
        get => true;
        set { }
    }

    public override void OnInitFinish(byte holeIndex)
    {
        NetPlayer[] players = [.. Room.Players.Where(static player => !player.IsObserverPlayer)];
        bool hasParties = Room.m_GameRuleType == eGAME_RULE.SWITCH_MATCH;
        List<UI_BallName> names = UIUtil.CreateGameObject<UI_BallName>(m_Name.Object, hasParties ? 0 : players.Length);
        List<UISwitchMatchBallInfo> balls = UIUtil.CreateGameObject<UISwitchMatchBallInfo>(m_Ball.Object, hasParties ? players.Length : 0);
        for (int i = 0; i < names.Count; i++) names[i].SetPlayer(players[i].userVexaKey, players[i].ShownName);
        for (int i = 0; i < balls.Count; i++) balls[i].SetPlayer(players[i].userVexaKey);
    }
}
