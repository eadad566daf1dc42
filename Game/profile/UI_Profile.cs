namespace Plumefrolic;

/// <summary>What the player has done so far: rounds, scores and the shots to be proud of.</summary>
public sealed class UI_Profile : UIPopupBase
{
    const string Nothing = "-";

    public Q4Text m_UserIdTxt;
    public Q4Text m_Holes;
    public Q4Text m_BestHole;
    public Q4Text m_Birdies;
    public Q4Text m_Eagles;
    public Q4Text m_HolesInOne;
    public Q4Text m_PerfectShots;
    public Q4Text m_LongestDrive;
    public Q4Text m_LongestPutt;
    public Q4Text m_LongestChip;

    /// <summary>The shortest putts first.</summary>
    public UI_ProfilePuttInfo[] m_Putts;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        if (metadata?.Get<Profile>("profile") is not { } profile) return;
        GAME_RECORD record = profile.playerInfo;
        m_UserIdTxt.text = LoginData.Instance.teamName;
        m_Holes.text = $"{record.totalPlayHoleCnt}";
        m_BestHole.text = profile.courseDic.Count == 0 ? Nothing
            : UIUtil.GetScoreText(profile.courseDic.Values.Min(static course => course.bestScore));
        m_Birdies.text = $"{record.birdieCnt}";
        m_Eagles.text = $"{record.eagleCnt + record.albatrossCnt}";
        m_HolesInOne.text = $"{record.holeinoneCnt}";
        m_PerfectShots.text = record.shotCnt > 0 ? $"{100f * record.perfectShotCnt / record.shotCnt:0}%" : Nothing;
        m_LongestDrive.text = Distance(record.bestDriveDist);
        m_LongestPutt.text = Distance(record.bestLongPuttingDist);
        m_LongestChip.text = Distance(record.bestChipinDist);
        for (int i = 0; i < m_Putts.Length; i++) m_Putts[i].Show(i, profile.puttData.puttSuccess[i], profile.puttData.puttAllCnt[i]);
    }

    static string Distance(float meters) => meters > 0f ? CUnitManager.Instance.GetDistanceString(meters) : Nothing;

    public void OnClickClose() => OnClose();
}
