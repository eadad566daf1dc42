namespace Plumefrolic;

/// <summary>A round in the schedule.</summary>
public sealed class UI_SingleMainScheduleItem : Component
{
    public Q4Text m_textIndex;
    public Image m_Course;
    public Q4Text m_titleName;
    public Q4Text m_Result;
    public Q4Text m_Points;
    public UISingleBonus m_Bonus;
    public SceneObject m_Next;
    public SceneObject m_Lock;
    public SceneObject m_NextGround;

    /// <summary>Once the finals have begun, all rounds of the regular season are shown as finished.</summary>
    /// <param name="number">The round's number in the season, from 1.</param>
    public void SetInfo(SingleLeagueGame game, int number)
    {
        SingleModeData season = League.m_data;
        bool isCurrentPhase = season.Phase.Games.Contains(game), isPost = game.game_type == eSINGLE_GAME_TYPE.POST;
        SINGLE_MAIN_ITEM_STATE state = isCurrentPhase ? season.GetState(game) : SINGLE_MAIN_ITEM_STATE.COMPLETE;
        m_textIndex.text = $"{number}";
        if (LeagueCourses.GetStage(game) is { } stage) LeagueCourses.Show(stage, m_Course);
        m_titleName.TextKey = game.game_name;
        m_titleName.Color = state == SINGLE_MAIN_ITEM_STATE.NOT_OPEN ? LeagueColors.Quiet : LeagueColors.Ink;
        m_Result.text = state == SINGLE_MAIN_ITEM_STATE.COMPLETE ? UI_SingleMainItemNew.GetResultText(game) : "";
        int points = ((isPost ? season.MyPlayer : season.MyPlayerForRegularResult)?.GetRoundRankPoint(game.game_index)) ?? 0;
        m_Points.text = state == SINGLE_MAIN_ITEM_STATE.COMPLETE && points > 0 ? $"+{points}" : "";
        m_Points.Color = LeagueColors.OfPoints(game, eSINGLE_EVENT_TYPE.RANK_POINT, LeagueColors.Mint);
        m_Bonus.Show(game);
        if (state == SINGLE_MAIN_ITEM_STATE.COMPLETE) m_Bonus.Object.Active = false; // the points take its place
        m_Next.Active = m_NextGround.Active = state == SINGLE_MAIN_ITEM_STATE.PLAYING;
        m_Lock.Active = state == SINGLE_MAIN_ITEM_STATE.NOT_OPEN;
    }
}
