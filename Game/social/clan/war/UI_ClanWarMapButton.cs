namespace Plumefrolic;

/// <summary>A stage on the map of the clan war, at the landmark of its course. It shows the emblem of the leading clan.</summary>
public sealed class UI_ClanWarMapButton : Component
{
    public Lettering m_Number;
    public SceneObject m_Open;
    public SceneObject m_Taken;
    public SceneObject m_Ours;
    public Image insideMarkImg;
    public Image outsideMarkImg;

    public Q4Text m_Leader;

    /// <summary>The reward for the stage.</summary>
    public Image rewardImg;
    public Q4Text m_Points;

    /// <summary>The flag's place on the map.</summary>
    public int m_CourseID;

    int stage;

    /// <param name="map">Null if it isn't part of this game.</param>
    public void SetUI(CLUB_WAR_MAP? map)
    {
        Object.Active = map is not null;
        if (map is null) return;
        int stageID = stage = map.stageId;
        m_Number.Content = $"{War.GetStageNumber(stageID)}";
        (int mine, int theirs) = War.GetStagePoints(stageID);
        m_Taken.Active = mine != theirs;
        m_Open.Active = mine == theirs;
        m_Ours.Active = mine > theirs;
        if (War.GetStageTableData(map.stageGroupId) is { } stageReward)
        {
            UIUtil.ShowItemIcon(stageReward.m_StageWinRewardType, stageReward.m_StageWinRewardID, rewardImg);
            m_Points.text = $"+{stageReward.m_StageWinRewardCount}";
        }
        if (War.ClanUIInfo is not { } game) return;
        CLUB_WAR_CLUB_BASIC leadingClan = mine > theirs ? game.myClub : game.opponentClub;
        m_Leader.text = mine == theirs ? "" : leadingClan.clubName.Text();
        UI_ClanUtil.DrawMark(leadingClan.insideMark, leadingClan.outsideMark, insideMarkImg, outsideMarkImg);
    }

    public void OnClick()
    {
        War.StageID = stage;
        UIWindowManager.Instance?.ChangeMenu(eMENU_MODE.CLAN_WAR_READY);
    }
}
