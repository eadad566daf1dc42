namespace Plumefrolic;

/// <summary>How one golfer does on a course.</summary>
public sealed class UI_ProfileCourseInfoCharacter : Component
{
    public Image m_CharIconImage;
    public Q4Text m_Name;
    public Q4Text m_TotalPlayHoleTxt;
    public Q4Text m_ShotAverageTxt;
    public Q4Text m_FairwayPercentageTxt;
    public Q4Text m_ParOnAverageTxt;
    public Q4Text m_PuttingSuccessAverageTxt;
    public Q4Text m_NearpinDistAverageTxt;
    public Q4Text m_ChipInCntTxt;

    public void Show(eCHAR_TYPE golfer, COURSE_RECORD record)
    {
        UIUtil.ShowGolferIcon(golfer, m_CharIconImage);
        m_Name.text = CUtil.GetCharacterName(golfer);
        m_TotalPlayHoleTxt.text = GolfStatistics.FormatCount(record.playholeCnt);
        m_ShotAverageTxt.text = record.ToParText;
        m_FairwayPercentageTxt.text = record.FairwaysText;
        m_ParOnAverageTxt.text = record.GreensText;
        m_PuttingSuccessAverageTxt.text = record.PuttsText;
        m_NearpinDistAverageTxt.text = record.ToPinText;
        m_ChipInCntTxt.text = GolfStatistics.FormatCount(record.chipInSuccessCnt);
    }
}
