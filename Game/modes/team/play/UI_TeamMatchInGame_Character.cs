namespace Plumefrolic;

/// <summary>Who plays this hole, or one of the next.</summary>
public sealed class UI_TeamMatchInGame_Character : Component
{
    public Image m_CharacterImage;
    public Q4Text m_Hole;

    /// <param name="hole">Counted from 0; past the last one nobody waits.</param>
    public void SetUI(IReadOnlyList<TeamMatchShotData> holes, int hole)
    {
        Object.Active = hole < holes.Count;
        if (hole >= holes.Count) return;
        UIUtil.ShowGolferIcon(holes[hole].MatchShotBase.DeckInfo.charType, m_CharacterImage);
        m_Hole.text = $"{hole + 1}";
    }
}
