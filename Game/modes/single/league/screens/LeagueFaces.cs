namespace Plumefrolic;

static class LeagueFaces
{
    /// <summary>Shows a team's leading golfer.</summary>
    public static void Show(long key, Image face) =>
        UIUtil.ShowGolferIcon(GetGolfer(key), face);

    static eCHAR_TYPE GetGolfer(long key) => HouseKey.GetGolfer(key) ?? Golfers.m_leaderCharacter;

    /// <summary>The same golfer with full costume. Each rival always wears the same set of clothes.</summary>
    public static PLAY_DECK_INFO GetDeck(SingleLeaguePlayer player)
    {
        eCHAR_TYPE golfer = GetGolfer(player.userVexaKey);
        if (player.m_playerIndex == 0) return Golfers.MakeDeckInfo(golfer);
        AICostumeBookSet[] looks = [.. Costumes.GetAiCostumeBookSetList().Where(look => look.character == golfer)];
        AICostumeBookSet? look = looks.Length > 0 ? looks[player.m_playerIndex % looks.Length] : null;
        return new PLAY_DECK_INFO
        {
            charType = golfer, costume = [look?.clothes_id ?? 0, look?.hair_id ?? 0, look?.face_id ?? 0, look?.bag_id ?? 0],
        };
    }
}
