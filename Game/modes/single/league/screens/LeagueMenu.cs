namespace Plumefrolic;

/// <summary>A menu of the league. The player's golfer waits on the tee behind it.</summary>
public abstract class LeagueMenu : UIMenuBase
{
    protected static SingleModeData LeagueData => League.m_data;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        LobbyStage.Open(Golfers.m_leaderCharacter, besideCard: false);
    }
}
