namespace Plumefrolic;

static class LeagueFaces
{
    /// <summary>Shows who leads a team of the league: a rival's golfer, or the player's own.</summary>
    public static void Show(long key, Image face) =>
        UIUtil.ShowGolferIcon(HouseKey.GolferOf(key) ?? CharacterSlotManager.Instance.m_leaderCharacter, face);
}
