namespace Plumefrolic;

/// <summary>A stage on the map of the war, at the landmark of its course. Who leads there flies his mark.</summary>
public sealed class UI_ClanWarMapButton : Component
{
    public Lettering m_Number;
    public SceneObject m_Open;
    public SceneObject m_Taken;
    public SceneObject m_Ours;
    public Image insideMarkImg;
    public Image outsideMarkImg;

    /// <summary>What the stage is worth.</summary>
    public Q4Text m_Points;

    /// <summary>The flag's place on the map.</summary>
    public int m_CourseID;

    int stage;

    /// <param name="map">Null if nobody plays there in this game.</param>
    public void SetUI(CLUB_WAR_MAP? map)
    {
        Object.Active = map is not null;
        if (map is null) return;
        int stageID = stage = map.stageId;
        m_Number.Content = $"{War.NumberOf(stageID)}";
        (int mine, int theirs) = War.PointsOn(stageID);
        m_Taken.Active = mine != theirs;
        m_Open.Active = mine == theirs;
        m_Ours.Active = mine > theirs;
        m_Points.text = $"+{War.GetStageTableData(map.stageGroupId)?.m_StageWinRewardCount ?? 0}";
        if (War.ClanUIInfo is { } game && (mine > theirs ? game.myClub : game.opponentClub) is var leads) UI_ClanUtil.DrawMark(leads.insideMark, leads.outsideMark, insideMarkImg, outsideMarkImg);
    }

    public void OnClick()
    {
        War.StageID = stage;
        UIWindowManager.Instance?.ChangeMenu(eMENU_MODE.CLAN_WAR_READY);
    }
}
