namespace Plumefrolic;

/// <summary>The caddie with the season's bonus. A touch shows how much it helps.</summary>
public sealed class TeamMatchMainCaddieBuff : Component
{
    const float BubbleSeconds = 3f;

    public Image caddieImage;
    public SceneObject m_caddieBubble;
    public Q4Text bubbleText;

    double bubbleEnd;

    public void Show()
    {
        m_caddieBubble.Active = false;
        TeamMatchBuffCaddie? season = TeamMatches.GetSeasonCaddie();
        Object.Active = season is not null;
        if (season is null || CCaddieData.Instance.GetCaddie(season.seasonCaddie) is not { } caddie) return;
        UIUtil.ShowPicture(caddie.cardimage, caddieImage);
        bubbleText.text = CTextData.GetTextFormat("TEAM_RANKING_031", MathF.Round(100f * season.seasonBuff, 1));
    }

    public void ShowBubble() => (m_caddieBubble.Active, bubbleEnd) = (true, Clock.RealTime + BubbleSeconds);

    protected override void OnFrame()
    {
        if (m_caddieBubble.Active && Clock.RealTime >= bubbleEnd) m_caddieBubble.Active = false;
    }
}
