namespace Plumefrolic;

/// <summary>A team's statistics in the match so far.</summary>
public sealed class UI_TeamMatchInGame_Record : Component
{
    public Q4Text m_FairwayInRegulation;
    public Q4Text m_GreenRate;
    public Q4Text m_PuttingRate;
    public Q4Text m_AverageNearPin;
    public Q4Text m_PerfectOutPuttingRate;
    public Q4Text m_NiceOutPuttingRate;
    [Optional] public Q4Text? m_ChipIn;

    public void Set(IReadOnlyList<TeamMatchShotData> holes)
    {
        var figures = new TeamMatchStatistics(holes);
        m_FairwayInRegulation.text = figures.Fairways;
        m_GreenRate.text = figures.Greens;
        m_PuttingRate.text = figures.Putts;
        m_AverageNearPin.text = figures.NearPin;
        m_PerfectOutPuttingRate.text = figures.Perfect;
        m_NiceOutPuttingRate.text = figures.Nice;
        m_ChipIn?.text = figures.ChipIns;
    }
}
