namespace Plumefrolic;

/// <summary>The success rates of putts and chips by distance.</summary>
public sealed class UI_ProfilePuttInfo : Component
{
    /// <summary>The shortest first.</summary>
    public UI_ProfileShare[] m_Putts;
    public UI_ProfileShare[] m_ChipIns;
    public Q4Text playHoleCntTxt;
    public Q4Text m_AllPutts;
    public Q4Text m_AllChipIns;

    /// <summary>Explains the second bars.</summary>
    public SceneObject m_LineNote;

    public void SetUI(ProfileView view)
    {
        (PuttData putts, ChipInData chips) = (view.Records.puttData, view.Records.chipInData);
        // putts along the guide line are only counted by this game, not by the server
        PuttData guidedPutts = view.IsOwn ? PlayerProfile.Instance.MyProfileData.puttData_useGuide : new PuttData();
        m_LineNote.Active = guidedPutts.puttAllCnt.Sum() > 0;
        for (int step = 0; step < PlayerProfile.StepCount; step++)
        {
            m_Putts[step].Show(step, ShotBands.PuttColumnWidth, putts.puttSuccess[step], putts.puttAllCnt[step]);
            m_Putts[step].ShowGuidedPutts(guidedPutts.puttSuccess[step], guidedPutts.puttAllCnt[step]);
            m_ChipIns[step].Show(step, ShotBands.ChipColumnWidth, chips.chipInSuccess[step], chips.chipInAllCnt[step]);
        }
        playHoleCntTxt.text = CTextData.GetTextFormat("PROFILE_HOLES_PLAYED",
            GolfStatistics.FormatCount(GolfStatistics.Sum(view.Records.courseDic.Values).playholeCnt));
        m_AllPutts.text = FormatSummary("PROFILE_PUTTS", putts.puttSuccess, putts.puttAllCnt);
        m_AllChipIns.text = FormatSummary("PROFILE_CHIPS", chips.chipInSuccess, chips.chipInAllCnt);
    }

    static string FormatSummary(string key, int[] holed, int[] attempts) =>
        CTextData.GetTextFormat(key, attempts.Sum(), GolfStatistics.FormatSuccessRate(holed.Sum(), attempts.Sum()));
}
