namespace Plumefrolic;

/// <summary>Both teams' strokes with the same number.</summary>
public sealed class UI_TeamMatchInGame_LiveBroadCastCellView : Component
{
    public Q4Text m_ShotCount;

    /// <summary>The impact, and below it the place where the ball came to rest.</summary>
    public Q4Text m_BlueImpact;
    public Q4Text m_BlueTerrain;
    public Q4Text m_RedImpact;
    public Q4Text m_RedTerrain;

    public void SetData(int number, UI_TeamMatchInGameSimulator blue, UI_TeamMatchInGameSimulator red)
    {
        m_ShotCount.text = $"{number + 1}";
        Show(blue, number, m_BlueImpact, m_BlueTerrain);
        Show(red, number, m_RedImpact, m_RedTerrain);
    }

    static void Show(UI_TeamMatchInGameSimulator team, int number, Q4Text impact, Q4Text terrain)
    {
        (impact.text, terrain.text) = ("", "");
        if (number >= team.Hole.ShotDatas.Count || number > team.Hole.PlayShotCount) return;
        if (number == team.Hole.PlayShotCount)
        {
            if (team.IsShooting) impact.TextKey = "TEAM_AIMS";
            return;
        }
        TeamMatchShotInfo shot = team.Hole.ShotDatas[number];
        string impactText = CTextData.GetText(shot.IsPutt ? "TEAM_RANKING_032" : GetImpactText(shot.ShotImpactResult));
        // putts can be short
        impact.text = $"{impactText}, {DistanceUnits.GetDistanceString(CUtil.GetDistXZ(shot.StartPos, shot.EndPos), "0.0")}";
        terrain.text = number == team.Hole.ShotDatas.Count - 1 ? CUtil.GetScoreText(team.Hole.Score)
            : CTextData.GetText(shot.IsPutt ? "TEAM_RANKING_033" : GetTerrainText(shot));
    }

    [return: TextKey]
    static string GetImpactText(eIMPACT_ZONE impact) => impact switch
    {
        eIMPACT_ZONE.PERFECT => "TEAM_HIT_PERFECT",
        eIMPACT_ZONE.NICE => "TEAM_HIT_NICE",
        _ => "TEAM_HIT_GOOD",
    };

    [return: TextKey]
    static string GetTerrainText(TeamMatchShotInfo shot) => shot.ShotEndTerrain switch
    {
        TERRAINGROUP.TG_WATERHAZARD => "TEAM_IN_WATER",
        _ when shot.IsLost => "TEAM_AWAY", // out of bounds, the terrain type alone isn't enough
        TERRAINGROUP.TG_FAIRWAY => "TEAM_ON_FAIRWAY",
        TERRAINGROUP.TG_GREEN => "TEAM_ON_GREEN",
        TERRAINGROUP.TG_EDGE => "TEAM_ON_FRINGE",
        TERRAINGROUP.TG_SEMIROUGH => "TEAM_IN_ROUGH",
        TERRAINGROUP.TG_HEAVYROUGH => "TEAM_IN_DEEP_ROUGH",
        TERRAINGROUP.TG_BUNKER => "TEAM_IN_SAND",
        TERRAINGROUP.TG_ROAD => "TEAM_ON_PATH",
        _ => "TEAM_AWAY",
    };
}
