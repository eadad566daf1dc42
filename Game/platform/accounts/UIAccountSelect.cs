namespace Plumefrolic;

/// <summary>Lets a player with two teams choose which of them stays.</summary>
public sealed class UIAccountSelect : UIPopupBase
{
    public const string TeamsKey = "teams", OnChosenKey = "chosen";

    public UIAccountTeam[] m_Teams;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        TeamSummary[] teams = metadata.Get<TeamSummary[]>(TeamsKey, []);
        Action<long> onChosen = metadata.Get<Action<long>>(OnChosenKey, static _ => { });
        for (int i = 0; i < Math.Min(teams.Length, m_Teams.Length); i++) m_Teams[i].Show(teams[i], team =>
        {
            OnClose();
            onChosen(team.Player);
        });
    }
}
