namespace Plumefrolic;

/// <summary>Which putts drop, and which chips.</summary>
public sealed class UI_ProfilePuttInfo : Component
{
    /// <summary>The shortest first.</summary>
    public UI_ProfileShare[] m_Putts;
    public UI_ProfileShare[] m_ChipIns;
    public Q4Text m_AllPutts;

    public void SetUI(Profile records)
    {
        (PuttData putts, ChipInData chips) = (records.puttData, records.chipInData);
        for (int step = 0; step < PlayerProfile.Steps; step++)
        {
            m_Putts[step].Show(step, PlayerProfile.DIVIDE_PUTT_VALUE, putts.puttSuccess[step], putts.puttAllCnt[step]);
            m_ChipIns[step].Show(step, PlayerProfile.DIVIDE_CHIPIN_VALUE, chips.chipInSuccess[step], chips.chipInAllCnt[step]);
        }
        int all = putts.puttAllCnt.Sum();
        m_AllPutts.text = CTextData.GetTextFormat("PROFILE_PUTTS", CUtil.GetMoneyCommaString(all), GolfFigures.Percent(putts.puttSuccess.Sum(), all));
    }
}
