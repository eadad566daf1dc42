namespace Plumefrolic;

/// <summary>The golfer of this hole, or of a following one.</summary>
public sealed class UI_TeamMatchInGame_Character : Component
{
    public Image m_CharacterImage;
    public Q4Text m_Hole;

    /// <param name="hole">Counted from 0. After the last hole the golfer is hidden.</param>
    public void SetUI(IReadOnlyList<TeamMatchShotData> holes, int hole)
    {
        Object.Active = hole < holes.Count;
        if (hole >= holes.Count) return;
        UIUtil.ShowGolferIcon(holes[hole].MatchShotBase.DeckInfo.charType, m_CharacterImage);
        m_Hole.text = $"{hole + 1}";
    }
}
