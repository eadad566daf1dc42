namespace Plumefrolic;

/// <summary>Tells whose the other balls on the course are; in a switch match, which ball of the own party is which.</summary>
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
        IReadOnlyList<NetPlayer> party = Room.GetParty(isMyParty: true)?.Members ?? [];
        List<UI_BallName> names = UIUtil.CreateGameObject<UI_BallName>(m_Name.Object, players.Length);
        List<UISwitchMatchBallInfo> balls = UIUtil.CreateGameObject<UISwitchMatchBallInfo>(m_Ball.Object, party.Count);
        for (int i = 0; i < names.Count; i++) names[i].SetPlayer(players[i].userVexaKey, players[i].ShownName, [.. names.Take(i)]);
        for (int i = 0; i < balls.Count; i++) balls[i].SetPlayer(party[i].userVexaKey);
    }
}
