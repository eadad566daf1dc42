/*
 * Loads the advice rows, groups them by situation, and collects the fringe distances and the
 * highest wind value found in their conditions. ParseAdvice refills all three fields together, so
 * the getters reflect its latest run.
 */
namespace Plumefrolic;

/// <content>The caddies' lines during a round.</content>
public sealed partial class CCaddieData
{
    readonly Dictionary<eCADDIE_ADVICE_SITUATION, List<CCaddieAdvice>> m_CDicCaddieAdviceList = [];
    readonly List<float> m_CCaddieAdviceFringeDataList = [];
    int m_nCaddieAdviceMaxWind;

    void ParseAdvice()
    {
        m_CDicCaddieAdviceList.Clear();
        m_CCaddieAdviceFringeDataList.Clear();
        m_nCaddieAdviceMaxWind = 0;
        foreach (CCaddieAdvice advice in BinaryParser.StartLoadData<CCaddieAdvice>("CADDIE_ADVICE_data"))
        {
            // The marker is dropped and PA_ put in front, so P{0}_HAPPY becomes PA_HAPPY; PA_COUNT
            // is passed as the fallback.
            advice.animation = XMLUtil.StringToEnum("PA_" + advice.animationstr.Replace("P{0}_", ""), PETANIMATION.PA_COUNT);
            m_CDicCaddieAdviceList.GetOrAddList(advice.situation).Add(advice);
            if (advice.condition_fringedistance > 0f && !m_CCaddieAdviceFringeDataList.Contains(advice.condition_fringedistance))
                m_CCaddieAdviceFringeDataList.Add(advice.condition_fringedistance);
            // Starts from 0, so the result is 0 when no row has a positive wind.
            m_nCaddieAdviceMaxWind = Math.Max(m_nCaddieAdviceMaxWind, advice.condition_wind);
        }
    }

    /// <summary>
    /// Null for a situation that has no rows.
    /// </summary>
    public IReadOnlyList<CCaddieAdvice>? GetCaddieAdviceList(eCADDIE_ADVICE_SITUATION situation) =>
        m_CDicCaddieAdviceList.GetValueOrDefault(situation);

    /// <summary>The distances from a green's edge at which some caddie has something to say.</summary>
    public IReadOnlyList<float> GetCaddieAdviceFringeDataList() => m_CCaddieAdviceFringeDataList;

    public int GetCaddieAdviceMaxWind() => m_nCaddieAdviceMaxWind;
}
