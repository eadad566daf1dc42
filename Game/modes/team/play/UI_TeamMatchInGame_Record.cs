/*
 * Shows a team's match statistics: Set has TeamMatchStatistics work them out from the holes it is
 * given, and copies each finished text into its label.
 */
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
        var statistics = new TeamMatchStatistics(holes);
        m_FairwayInRegulation.text = statistics.Fairways;
        m_GreenRate.text = statistics.Greens;
        m_PuttingRate.text = statistics.Putts;
        m_AverageNearPin.text = statistics.NearPin;
        m_PerfectOutPuttingRate.text = statistics.PerfectShots;
        m_NiceOutPuttingRate.text = statistics.NiceShots;
        // A layout without this label leaves the optional field null, and the assignment is then
        // skipped.
        m_ChipIn?.text = statistics.ChipIns;
    }
}
