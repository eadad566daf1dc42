namespace Plumefrolic;

/// <summary>Every round of the season at a glance, and once the finals have begun, theirs.</summary>
public sealed class UI_SinglePopupSchedule : UIPopupBase
{
    public SceneObject tagContents_regular;
    public SceneObject scrollContents_regular;
    public SceneObject scrollContents_post;
    public Q4Text msg_obj;
    public Image m_Badge;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        SingleModeManager league = League;
        SingleModeData season = league.m_data;
        SingleLeagueTable division = league.GetSingleLeagueTable(season.Division)!;
        tagContents_regular.Active = !season.OnlyPostSeason;
        InitGameList(scrollContents_regular, season.Regular.Games, previousGameCount: 0);
        InitGameList(scrollContents_post, season.Post?.Games ?? [], season.Regular.Games.Count);
        msg_obj.text = season.PostSeasonMode ? "" : CTextData.GetTextFormat("LEAGUE_FIRST_PLAY_ON",
            division.GetPostRank(season.Season.Type));
        UIUtil.ChangeSprite("Icons/", $"league-{season.Division}", m_Badge);
    }

    /// <param name="previousGameCount">How many games the season has before these.</param>
    static void InitGameList(SceneObject column, IReadOnlyList<SingleLeagueGame> games, int previousGameCount)
    {
        column.Active = games.Count > 0;
        if (games.Count == 0) return;
        List<UI_SingleMainScheduleItem> rows = UIUtil.ResizeChildren<UI_SingleMainScheduleItem>(column.Transform, games.Count);
        for (int i = 0; i < games.Count; i++) rows[i].SetInfo(games[i], previousGameCount + i + 1);
    }

    public void OnClickClose() => OnClose();
}
