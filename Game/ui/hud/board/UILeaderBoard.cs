using System.Numerics;

namespace Plumefrolic;

/// <summary>How all players of the round stand. A long list opens where the own row is in view.</summary>
public sealed class UILeaderBoard : Component
{
    /// <summary>Rows that are seen at once.</summary>
    const int Seen = 4;

    public ScrollView m_List;
    public UILeaderBoardPlayer m_PlayerPrefab;
    public SceneObject m_BirdPointHead;

    /// <summary>The sums of both sides, where sides play.</summary>
    public SceneObject m_Teams;
    public Q4Text m_TextRedTeamTotalScore;
    public Q4Text m_TextBlueTeamTotalScore;

    static bool HasPoints => !RoomManager.Instance.IsSingleLeagueGame;

    public void Init()
    {
        List<Standing> field = Standing.OfAll();
        List<UILeaderBoardPlayer> rows = UIUtil.ResizeChildren<UILeaderBoardPlayer>(m_PlayerPrefab.Transform.Parent!, field.Count);
        for (int i = 0; i < rows.Count; i++) rows[i].SetPlayer(field[i], HasPoints);
        m_BirdPointHead.Active = HasPoints;
        ShowTeams(field);
        float height = m_PlayerPrefab.Rect.Size.Y;
        m_List.Offset = new Vector2(0f, height * FirstRow(field.FindIndex(static player => player.IsMine) + 1, field.Count));
    }

    /// <summary>How many rows are above the window.</summary>
    /// <param name="own">The own row, from 1.</param>
    public static int FirstRow(int own, int count) => Math.Clamp(own - Seen + 1, 0, Math.Max(count - Seen, 0));

    void ShowTeams(List<Standing> field)
    {
        m_Teams.Active = RoomManager.Instance.m_GameRuleType == eGAME_RULE.STROKE_TEAM;
        m_TextRedTeamTotalScore.text = CUtil.GetParText(field.Where(static player => player.IsAlly).Sum(static player => player.Score ?? 0));
        m_TextBlueTeamTotalScore.text = CUtil.GetParText(field.Where(static player => !player.IsAlly).Sum(static player => player.Score ?? 0));
    }
}
