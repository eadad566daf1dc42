namespace Q4;

/// <summary>Team matches. They aren't open yet.</summary>
public sealed partial class TeamMatchManager : Singleton<TeamMatchManager>
{
    public int m_seasonId => 0;

    /// <summary>The caddie that helps against the other team.</summary>
    public eCADDIE_TYPE m_supportCaddie => eCADDIE_TYPE.MAX;

    public void Parse() => ParseSimulation();

    public bool IsModeOpen() => false;

    public bool IsSeasonOpen() => false;

    /// <summary>Whether the season is being reckoned up.</summary>
    public bool CheckTeamMatchFinishTime() => false;

    public void CheckTeamMatchFinishTimeAndRunCallback(Action callback) => callback();

    /// <summary>When the season ends, or the next one begins.</summary>
    public DateTime GetTeamMatchSeasonTime(bool next) => TimeManager.Instance.GetCurrentTime();
}
