namespace Plumefrolic;

/// <summary>The caddie with the season's bonus. A touch shows how much it helps.</summary>
public sealed class TeamMatchMainCaddieBuff : Component
{
    const float BubbleDuration = 3f;

    public Image caddieImage;
    public SceneObject m_caddieBubble;
    public Q4Text bubbleText;

    double bubbleEnd;

    public void Show()
    {
        m_caddieBubble.Active = false;
        TeamMatchBuffCaddie? seasonBonus = TeamMatches.GetSeasonCaddie();
        Object.Active = seasonBonus is not null;
        if (seasonBonus is null || CCaddieData.Instance.GetCaddie(seasonBonus.seasonCaddie) is not { } caddie) return;
        UIUtil.ShowPicture(caddie.cardimage, caddieImage);
        bubbleText.text = CTextData.GetTextFormat("TEAM_RANKING_031", MathF.Round(100f * seasonBonus.seasonBuff, 1));
    }

    public void ShowBubble() => (m_caddieBubble.Active, bubbleEnd) = (true, Clock.RealTime + BubbleDuration);

    protected override void OnFrame()
    {
        if (m_caddieBubble.Active && Clock.RealTime >= bubbleEnd) m_caddieBubble.Active = false;
    }
}
