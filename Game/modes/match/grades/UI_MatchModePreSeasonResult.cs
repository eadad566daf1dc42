namespace Plumefrolic;

/// <summary>A season is over: the grade that it ended in, what that has brought, and where the next one begins.</summary>
public sealed class UI_MatchModePreSeasonResult : UIPopupBase
{
    public Image m_LastGrade;
    public Q4Text m_LastName;
    public SceneObject m_Rewards;
    public UI_MatchModeEmblem m_NewGrade;
    public Q4Text m_NewName;

    Action? callback;

    /// <summary>The money that the grade has brought is shown afterwards.</summary>
    MatchReward? money;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        callback = metadata?.Get<Action>("CALLBACK");
        if (metadata?.Get<sGAME_NOT_MATCH_NEW_SEASON>("MATCH_NEW_SEASON") is not { } season) return;
        money = season.seasonBoxRewards.Count > 0 ? Matches.GetSeasonRewardData(season.lastGrade) : null;
        UI_MatchModeEmblem.Show(m_LastGrade, season.lastGrade);
        m_LastName.text = CUtil.GetCharGradeStr(season.lastGrade);
        m_NewGrade.Init(season.newSeasonMatchInfo.grade, season.newSeasonMatchInfo.ladderPoint);
        m_NewName.text = CTextData.GetTextFormat("MATCH_SEASON_BEGINS", CUtil.GetCharGradeStr(season.newSeasonMatchInfo.grade));
        UI_RewardItem.ShowAll(m_Rewards.Transform,
            UI_RewardPopup.GetTotalReawrdList([.. season.seasonBoxRewards.SelectMany(static box => box)]));
        SoundManager.Instance?.PlayGameSE("SE_Play_result_levelcha", 1f);
    }

    public void OnClickNextPage() => OnClose();

    public override void OnClose()
    {
        callback?.Invoke();
        base.OnClose();
        if (money is { gold: > 0 } or { cash: > 0 }) Windows.ShowPopupMatchModeRewardResult(money, eMATCH_REWARD_TYPE.SEASON);
        (callback, money) = (null, null);
    }
}
