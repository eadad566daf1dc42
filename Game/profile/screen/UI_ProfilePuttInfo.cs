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
        PuttData lined = view.IsOwn ? PlayerProfile.Instance.MyProfileData.puttData_useGuide : new PuttData();
        m_LineNote.Active = lined.puttAllCnt.Sum() > 0;
        for (int step = 0; step < PlayerProfile.Steps; step++)
        {
            m_Putts[step].Show(step, ShotBands.PuttStep, putts.puttSuccess[step], putts.puttAllCnt[step]);
            m_Putts[step].ShowLined(lined.puttSuccess[step], lined.puttAllCnt[step]);
            m_ChipIns[step].Show(step, ShotBands.ChipStep, chips.chipInSuccess[step], chips.chipInAllCnt[step]);
        }
        playHoleCntTxt.text = CTextData.GetTextFormat("PROFILE_HOLES_PLAYED",
            GolfStatistics.Count(GolfStatistics.Sum(view.Records.courseDic.Values).playholeCnt));
        m_AllPutts.text = Summary("PROFILE_PUTTS", putts.puttSuccess, putts.puttAllCnt);
        m_AllChipIns.text = Summary("PROFILE_CHIPS", chips.chipInSuccess, chips.chipInAllCnt);
    }

    static string Summary(string key, int[] holed, int[] tried) =>
        CTextData.GetTextFormat(key, tried.Sum(), GolfStatistics.Rate(holed.Sum(), tried.Sum()));
}
