namespace Plumefrolic;

/// <summary>A stage on the map of the war. Who leads there flies his mark.</summary>
public sealed class UI_ClanWarMapButton : Component
{
    public Lettering m_Number;
    public SceneObject m_Open;
    public SceneObject m_Taken;
    public SceneObject m_Ours;
    public Image insideMarkImg;
    public Image outsideMarkImg;
    public Q4Text m_Points;

    int stage;

    public void Set(int number, int stageID)
    {
        stage = stageID;
        m_Number.Content = $"{number}";
        (int mine, int theirs) = War.PointsOn(stageID);
        m_Taken.Active = mine != theirs;
        m_Open.Active = mine == theirs;
        m_Ours.Active = mine > theirs;
        m_Points.text = $"{Math.Max(mine, theirs)}";
        if (War.ClanUIInfo is { } game && (mine > theirs ? game.myClub : game.opponentClub) is var leads) UI_ClanUtil.DrawMark(leads.insideMark, leads.outsideMark, insideMarkImg, outsideMarkImg);
    }

    public void OnClick()
    {
        War.StageID = stage;
        UIWindowManager.Instance?.ChangeMenu(eMENU_MODE.CLAN_WAR_READY);
    }
}
