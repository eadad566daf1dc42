namespace Plumefrolic;

/// <summary>Shows the owners of the other balls on the course; in a switch match, the golfers of the player's own party.</summary>
public sealed class UIBallNames : UIGameBase
{
    public UI_BallName m_Name;
    public UISwitchMatchBallInfo m_Ball;

    readonly List<Area> occupiedAreas = [];
    List<UI_BallName> names = [];
    List<UISwitchMatchBallInfo> balls = [];

    /// <summary>The labels appear and disappear with their balls.</summary>
    public override bool IsActive
    {
        get => true;
        set { }
    }

    public override void OnInitFinish(byte holeIndex)
    {
        NetPlayer[] players = [.. Room.Players.Where(static player => !player.IsObserverPlayer)];
        IReadOnlyList<NetPlayer> party = Room.GetParty(isMyParty: true)?.Members ?? [];
        names = UIUtil.CreateGameObject<UI_BallName>(m_Name.Object, players.Length);
        balls = UIUtil.CreateGameObject<UISwitchMatchBallInfo>(m_Ball.Object, party.Count);
        for (int i = 0; i < names.Count; i++) names[i].SetPlayer(players[i].userVexaKey, players[i].DisplayName);
        for (int i = 0; i < balls.Count; i++) balls[i].SetPlayer(party[i].userVexaKey);
    }

    /// <summary>Moves the labels so that they cover no ball. Numbers take their places before names.</summary>
    protected override void OnLateFrame()
    {
        occupiedAreas.Clear();
        foreach (UI_BallName name in names)
            if (name.BallArea is { } ball) occupiedAreas.Add(ball);
        foreach (UISwitchMatchBallInfo ball in balls) ball.Refresh(occupiedAreas);
        foreach (UI_BallName name in names) name.Refresh(occupiedAreas);
    }
}
